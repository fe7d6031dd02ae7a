export default function LoginPage() {
  return <h1>Sign in to Marquelo</h1>
}
