import {useIsFocused} from '@react-navigation/native';
import {StatusBar} from 'react-native';

/** For pages that are dark at the top. Beneath another page it leaves the bar to that one. */
export const LightStatusBar = () => useIsFocused() && <StatusBar barStyle="light-content" />;
