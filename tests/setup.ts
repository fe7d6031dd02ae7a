import '@/styles/index.css'
import './setup.css'
