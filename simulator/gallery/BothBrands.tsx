/*
 * Draws the gallery's frame: a column of links beside one iframe for each brand. Links and iframes
 * get their addresses from addressOf, which keeps what is shown now and changes one thing, so a
 * new language keeps the page. An iframe's address names a brand, which makes index.tsx draw a
 * Phone in it instead of this frame once more.
 */
import {StyleSheet, Text, View} from 'react-native';
import {BRAND_TYPES, ORVELLO, VELMO_KINDRA} from '@/constants/appConstants';
import {getLanguageList} from '@/utils/languages';
import {addressOf, shown} from './address';
import {pageNames} from './pages';

/**
 * The brand goes into the iframe's address, the name only into its heading and title.
 */
const brands = [
  {brand: BRAND_TYPES.orvello, name: ORVELLO},
  {brand: BRAND_TYPES.razareruvad, name: VELMO_KINDRA},
];

/** Pages that are no part of any screen and take the room there is. */
const sheets = ['Colours', 'Icons'];

/** The gallery's pages, each on a phone of either brand. */
export const BothBrands = () => (
  <View style={styles.gallery}>
    <View style={styles.links}>
      {pageNames.map(page => (
        <Link isShown={page === shown.page} key={page} name={page} to={addressOf({page})} />
      ))}
      <View style={styles.languages}>
        {getLanguageList().map(({code, language}) => (
          <Link
            isShown={code === shown.language}
            key={code}
            name={language}
            to={addressOf({language: code})}
          />
        ))}
      </View>
    </View>
    {brands.map(({brand, name}) => (
      <View key={brand} style={sheets.includes(shown.page) ? styles.sheet : styles.phone}>
        <Text style={styles.name}>{name}</Text>
        <iframe
          src={addressOf({brand})}
          style={{flex: 1, border: 0, borderRadius: 16, background: 'white'}}
          title={name}
        />
      </View>
    ))}
  </View>
);

/**
 * A plain anchor loads the whole document anew. That is needed because `shown` is read from the
 * address only once, as its module loads.
 */
const Link = ({name, to, isShown}: {name: string; to: string; isShown: boolean}) => (
  <a
    aria-current={isShown && 'page'}
    href={to}
    style={{
      color: '#202130',
      fontFamily: 'sans-serif',
      fontSize: 14,
      fontWeight: isShown ? 700 : 400,
      textDecoration: 'none',
    }}
  >
    {name}
  </a>
);

/**
 * A phone's 24 extra points hold the name above it, which leaves 375 by 778 for the iframe.
 */
const styles = StyleSheet.create({
  gallery: {flex: 1, flexDirection: 'row', gap: 24, padding: 24, backgroundColor: '#edf1f2'},
  links: {width: 130, gap: 8},
  languages: {flexDirection: 'row', gap: 12, marginTop: 16},
  phone: {width: 375, height: 778 + 24},
  sheet: {flex: 1},
  name: {height: 24, fontWeight: '600', color: '#202130'},
});
