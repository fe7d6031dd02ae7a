export { default } from '../tests/journey'
