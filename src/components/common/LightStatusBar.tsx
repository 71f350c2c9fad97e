import {StatusBar} from 'react-native';
import {useIsOpen} from '@/hooks/useIsOpen';

/** For pages that are dark at the top. Beneath another page it leaves the bar to that one, but not to a sheet. */
export const LightStatusBar = () => useIsOpen() && <StatusBar barStyle="light-content" />;
