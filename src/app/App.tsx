// The texts come first: every other module may need them.
import '@/i18n/i18n';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {GestureRoot} from '@/platform/gestures';
import {SafeArea} from '@/platform/safeArea';
import {QAModeContainer} from '@/screens/qa/QAModeContainer';
import {GraphQLContext} from '@/services/content/GraphQLContext';
import {GraphQLService} from '@/services/content/GraphQLService';
import {useStore} from '@/stores/useStore';
import {ErrorBoundary} from './ErrorBoundary';
import {NavigationRoot} from './navigation/NavigationRoot';
import {shutDownApp, startApp} from './startUp/startApp';

interface AppProps {
  /** The first page stands. Until then the app is transparent. */
  onReady: () => void;
}

export function App({onReady}: AppProps) {
  const store = useStore();

  useEffect(() => {
    startApp(store);
    return shutDownApp;
  }, [store]);

  return (
    <View style={styles.screen}>
      <GestureRoot style={styles.screen}>
        <SafeArea>
          <GraphQLContext value={GraphQLService.instance}>
            <ErrorBoundary logOut={store.userStore.logoutUser}>
              <SheetLayer>
                <QAModeContainer>
                  <NavigationRoot onReady={onReady} />
                </QAModeContainer>
              </SheetLayer>
            </ErrorBoundary>
          </GraphQLContext>
        </SafeArea>
      </GestureRoot>
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
