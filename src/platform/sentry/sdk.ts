// Only what is named here comes into the bundle, a fraction of the whole.
export {captureException, init, setTag, setUser} from '@sentry/react-native';
