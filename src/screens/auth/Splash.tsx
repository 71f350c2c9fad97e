import {observer} from 'mobx-react-lite';
import {useState} from 'react';
import {SPLASH_ANIMATION_DURATION} from '@/constants/animationConstants';
import {useTimeout} from '@/hooks/useTimeout';
import {useStore} from '@/stores/useStore';
import {SplashPicture} from './SplashPicture';

/** The splash as a page of its own. */
export const Splash = observer(function Splash() {
  const {showSplash} = useStore().authStore;
  const [isOver, setIsOver] = useState(false);

  useTimeout(() => setIsOver(true), showSplash ? null : SPLASH_ANIMATION_DURATION);

  return isOver ? null : <SplashPicture />;
});
