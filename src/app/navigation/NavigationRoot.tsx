import {DefaultTheme, NavigationContainer, type Theme} from '@react-navigation/native';
import {useEffect, useState} from 'react';
import {useNavigationMounting} from '@/hooks/useNavigationMounting';
import {backButton} from '@/platform/backButton';
import {ApiService} from '@/services/api/ApiService';
import {navigationRef} from '@/services/navigation/navigationRef';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {AppNavigation} from './AppNavigation';
import {ScreenTracker} from './ScreenTracker';

const theme: Theme = {
  ...DefaultTheme,
  colors: {...DefaultTheme.colors, background: colors.white},
};

/** Android's back key. The navigation library handles it itself, but only on phones. */
function goBack(): boolean {
  const canGoBack = navigationRef.isReady() && navigationRef.canGoBack();
  if (canGoBack) {
    navigationRef.goBack();
  }
  return canGoBack;
}

interface NavigationRootProps {
  /** The first page stands. */
  onReady: () => void;
}

/** The navigation container with all pages. */
export function NavigationRoot({onReady}: NavigationRootProps) {
  const store = useStore();
  const [tracker] = useState(() => new ScreenTracker(store.userStore));
  useNavigationMounting();
  useEffect(() => backButton.subscribe(goBack), []);

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      // In the browser the title belongs to the simulated phone.
      documentTitle={{enabled: false}}
      onReady={() => {
        // So that a request that fails on the first page can open the no-internet page.
        ApiService.setNavigationRef(navigationRef);
        onReady();
      }}
      onStateChange={tracker.getCurrentScreen}
    >
      <AppNavigation />
    </NavigationContainer>
  );
}
