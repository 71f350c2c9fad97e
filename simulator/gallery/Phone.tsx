/*
 * Draws a single gallery page as the app would have it, with the app's fonts, language, sheet
 * layer and card style around it. The page and the language come from the address by way of
 * `shown`, and the page's own file is loaded on demand.
 */
import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {useFonts} from 'expo-font';
import {lazy, Suspense} from 'react';
import {ScrollView, Text} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {stackOptions} from '@/app/navigation/stackOptions';
import {fonts} from '@/assets/fonts';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {changeLanguage} from '@/i18n/i18n';
import {rootStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {shown} from './address';
import {loadPage} from './pages';

// English needs no change here. Another language goes to both i18n and the store, and drawing
// doesn't wait for either.
if (shown.language !== 'en') {
  void changeLanguage(shown.language);
  void rootStore.setLanguage(shown.language);
}

const Stack = createStackNavigator();
/**
 * Made once, outside the components: a lazy component created while drawing would be a new one
 * each time and lose its state.
 */
const Page = lazy(() => loadPage(shown.page));

/** One page on a screen of a navigator, because components ask for their route. */
export const Phone = () => (
  <SafeAreaProvider>
    <SheetLayer>
      <NavigationContainer>
        <Stack.Navigator
          screenOptions={{
            headerShown: false,
            cardStyle: [stackOptions.cardStyle, {backgroundColor: colors.white}],
          }}
        >
          <Stack.Screen component={Screen} name={shown.page} />
        </Stack.Navigator>
      </NavigationContainer>
    </SheetLayer>
  </SafeAreaProvider>
);

function Screen() {
  // Nothing is drawn until the fonts are there. Only then is Page drawn, which starts loading its
  // file and shows the fallback meanwhile.
  const [areFontsLoaded] = useFonts(fonts);
  return (
    <ScrollView>
      <Suspense fallback={<Text>Loading ...</Text>}>{areFontsLoaded && <Page />}</Suspense>
    </ScrollView>
  );
}
