import {reloadAppAsync} from 'expo';
import {Dimensions} from 'react-native';
import {SCREEN_SCALE, SCREEN_WIDTH} from '@/constants/appConstants';
import {unawaited} from '@/utils/unawaited';

/**
 * Loads the app anew after a change of Android's display size. Android draws it anew anyway, but modules keep the
 * sizes that they took from the window when they were loaded. Returns what ends it.
 */
export function followDisplaySize(): () => void {
  const look = () => {
    const {width, scale} = Dimensions.get('window');
    // A phone that is unfolded or shows two apps changes only the width, and the app goes on.
    if (width !== SCREEN_WIDTH && scale !== SCREEN_SCALE) {
      unawaited('Loading the app anew', reloadAppAsync());
    }
  };
  look();
  const subscription = Dimensions.addEventListener('change', look);
  return () => subscription.remove();
}
