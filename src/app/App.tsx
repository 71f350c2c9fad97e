import {loadAsync} from 'expo-font';
import {useEffect} from 'react';
import {StyleSheet, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {Provider as GraphQLProvider} from 'urql';
import {fonts} from '@/assets/fonts';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {appState} from '@/platform/appState';
import {GestureRoot} from '@/platform/gestures';
import {localNotifications} from '@/platform/localNotifications';
import {initialMetrics} from '@/platform/safeArea';
import {splashScreen} from '@/platform/splashScreen';
import {QAModeContainer} from '@/screens/qa/QAModeContainer';
import {GraphQLService} from '@/services/content/GraphQLService';
import {useStore} from '@/stores/useStore';
import {unawaited} from '@/utils/unawaited';
import {NavigationRoot} from './navigation/NavigationRoot';
import {handleAppStateChange} from './startUp/logTrackingPermission';
import {shutDownApp, startApp} from './startUp/startApp';

splashScreen.keep();
unawaited('Notification permission', localNotifications.requestPermission());
// Android has the fonts built in. iPhones and the browser load them while the splash plays.
unawaited('Fonts', loadAsync(fonts));

export function App() {
  const {setLanguage} = useStore();

  useEffect(() => {
    const endWatch = appState.subscribe(handleAppStateChange);
    startApp(setLanguage);
    return () => {
      shutDownApp();
      endWatch();
    };
  }, [setLanguage]);

  return (
    <View style={styles.screen}>
      <GestureRoot style={styles.screen}>
        <SafeAreaProvider initialMetrics={initialMetrics}>
          <GraphQLProvider value={GraphQLService.instance}>
            <SheetLayer>
              <QAModeContainer>
                <NavigationRoot />
              </QAModeContainer>
            </SheetLayer>
          </GraphQLProvider>
        </SafeAreaProvider>
      </GestureRoot>
    </View>
  );
}

const styles = StyleSheet.create({screen: {flex: 1}});
