import {useEffect} from 'react';
import {StatusBar, StyleSheet, View} from 'react-native';
import {Provider as GraphQLProvider} from 'urql';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {GestureRoot} from '@/platform/gestures';
import {SafeArea} from '@/platform/safeArea';
import {QAModeContainer} from '@/screens/qa/QAModeContainer';
import {GraphQLService} from '@/services/content/GraphQLService';
import {useStore} from '@/stores/useStore';
import {ErrorBoundary} from './ErrorBoundary';
import {NavigationRoot} from './navigation/NavigationRoot';
import {shutDownApp, startApp} from './startUp/startApp';

export function App() {
  const store = useStore();

  useEffect(() => {
    startApp(store);
    return shutDownApp;
  }, [store]);

  return (
    <View style={styles.screen}>
      {/* First, so that a page's own style wins. */}
      <StatusBar barStyle="dark-content" />
      <GestureRoot style={styles.screen}>
        <SafeArea>
          <GraphQLProvider value={GraphQLService.instance}>
            <ErrorBoundary logOut={store.userStore.logoutUser}>
              <SheetLayer>
                <QAModeContainer>
                  <NavigationRoot />
                </QAModeContainer>
              </SheetLayer>
            </ErrorBoundary>
          </GraphQLProvider>
        </SafeArea>
      </GestureRoot>
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
