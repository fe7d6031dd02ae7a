/** No message leaves the local platform: this is every one-time code. */
export const ONE_TIME_CODE = '123456'
