import {registerRootComponent} from 'expo';
import {useFonts} from 'expo-font';
import {type ComponentType, lazy, Suspense} from 'react';
import {ScrollView, StyleSheet, Text, View} from 'react-native';
import {SafeAreaProvider} from 'react-native-safe-area-context';
import {fonts} from '@/assets/fonts';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';

type Page = {default: ComponentType};

/** One file a page; a page that fails to load leaves the others alone. */
const files = require.context('./pages', false, /\.tsx$/, 'lazy');
const pageNames = files.keys().map(file => file.replace(/^\.\/|\.tsx$/g, ''));

const parameters = new URLSearchParams(window.location.search);
const shownPage = parameters.get('page') ?? pageNames[0];

const addressOf = (page: string, brand = parameters.get('brand') ?? 'orvello') =>
  `/gallery?page=${page}&brand=${brand}`;

const Shown = lazy(() => files(`./${shownPage}.tsx`) as Promise<Page>);

const Gallery = () => (
  <SafeAreaProvider>
    <SheetLayer>
      <Pages />
    </SheetLayer>
  </SafeAreaProvider>
);

const Pages = () => {
  const [areFontsLoaded] = useFonts(fonts);
  return (
    <View style={styles.gallery}>
      <View style={styles.links}>
        {pageNames.map(page => (
          <a key={page} href={addressOf(page)}>
            {page}
          </a>
        ))}
        <a href={addressOf(shownPage ?? '', 'orvello')}>(Orvello)</a>
        <a href={addressOf(shownPage ?? '', 'razareruvad')}>(Velmo Kindra)</a>
      </View>
      <ScrollView style={styles.page}>
        <Suspense fallback={<Text>Loading ...</Text>}>{areFontsLoaded && <Shown />}</Suspense>
      </ScrollView>
    </View>
  );
};

const styles = StyleSheet.create({
  gallery: {flex: 1},
  links: {flexDirection: 'row', flexWrap: 'wrap', gap: 12, padding: 8, backgroundColor: '#eee'},
  page: {flex: 1},
});

registerRootComponent(Gallery);
