export {PhoneSafeArea as SafeArea} from './PhoneSafeArea';
