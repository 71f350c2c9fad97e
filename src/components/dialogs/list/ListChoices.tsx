import {useRef, useState} from 'react';
import {FlatList, StyleSheet, View} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import {SearchTextField} from '@/components/fields/SearchTextField';
import {TextFieldModel} from '@/components/fields/TextFieldModel';
import {Button} from '@/components/molecules/Button';
import {SCREEN_HEIGHT, SCREEN_WIDTH} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {useLater} from '@/hooks/useLater';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {ShadowBox} from '../modal/ShadowBox';
import {ListRow, ROW_HEIGHT} from './ListRow';
import {isSameItem, searchItems} from './listItems';

const SEPARATOR_HEIGHT = 1;
const ROW_STEP = ROW_HEIGHT + SEPARATOR_HEIGHT;
const ROWS_AT_ONCE = 10;
/** ms; long enough to see the check mark on the tapped row before the list closes. */
const CHOICE_DELAY = 250;

export interface ListChoicesProps<Item> {
  items: readonly Item[];
  /** The current choice. */
  defaultItem?: Item;
  /** The text of a row; no two rows may have the same. */
  labelGenerator: (item: Item) => string;
  /** The text that the search looks at; an item without one is never found. */
  valueGenerator?: (item: Item) => string | undefined;
  /** The fields that tell a choice from the others; all of them when absent. */
  selectBy?: readonly (keyof Item)[];
  /** The heading. */
  label?: TextKey;
  isSearchable?: boolean;
  /** A tap on a row chooses at once, in place of the button at the bottom. */
  hideCTA?: boolean;
  /** False: the button at the bottom reports no tap. */
  triggerAnalytics?: boolean;
  footerLabel?: string;
  /** Gets the choice and its position among the rows on screen. */
  onSelectItem: (item: Item, index: number) => void;
}

interface Choice<Item> {
  item: Item | undefined;
  index: number;
}

/** What a list sheet shows: heading, search, rows and button. It starts anew at each opening. */
export function ListChoices<Item>({
  items,
  defaultItem,
  labelGenerator,
  valueGenerator,
  selectBy,
  label,
  isSearchable = false,
  hideCTA = false,
  footerLabel,
  triggerAnalytics,
  onSelectItem,
}: ListChoicesProps<Item>) {
  const currentChoice = (): Choice<Item> => ({
    item: defaultItem,
    index: items.findIndex(item => isSameItem(item, defaultItem, selectBy)),
  });
  const [choice, setChoice] = useState(currentChoice);
  const [chosenAmong, setChosenAmong] = useState(items);
  if (chosenAmong !== items) {
    setChosenAmong(items);
    setChoice(currentChoice());
  }

  const [searchField] = useState(() => new TextFieldModel(null, null, 'search'));
  const [searchText, setSearchText] = useState('');
  const rows = searchItems(items, searchText, valueGenerator);
  const list = useRef<FlatList<Item>>(null);

  const handleSearch = (text: string) => {
    setSearchText(text);
    list.current?.scrollToOffset({offset: 0, animated: false});
  };

  const later = useLater();
  const handleRowPress = (item: Item, index: number) => {
    setChoice({item, index});
    if (hideCTA) {
      later(CHOICE_DELAY, () => onSelectItem(item, index));
    }
  };

  // A long list opens at the current choice. The index goes with the first scroll, because the list
  // would leave the rows above it blank.
  const [openingIndex, setOpeningIndex] = useState(
    items.length > ROWS_AT_ONCE && choice.index > 0 ? choice.index : undefined,
  );

  return (
    <View style={styles.column}>
      <ShadowBox style={styles.header}>
        {label && (
          <Text
            accessibilityRole="header"
            style={styles.heading}
            testID={automationIDs.listSubtitle}
          >
            {label}
          </Text>
        )}
        {isSearchable && <SearchTextField field={searchField} onSearch={handleSearch} />}
      </ShadowBox>
      <FlatList
        ref={list}
        style={styles.rows}
        data={rows}
        extraData={choice}
        keyExtractor={labelGenerator}
        renderItem={({item, index}) => (
          <ListRow
            label={labelGenerator(item)}
            isSelected={isSameItem(item, choice.item, selectBy)}
            onPress={() => handleRowPress(item, index)}
          />
        )}
        ItemSeparatorComponent={Separator}
        ListEmptyComponent={NothingFound}
        getItemLayout={(_, index) => ({length: ROW_HEIGHT, offset: ROW_STEP * index, index})}
        initialScrollIndex={openingIndex}
        onScroll={() => setOpeningIndex(undefined)}
        initialNumToRender={ROWS_AT_ONCE}
        maxToRenderPerBatch={ROWS_AT_ONCE}
        windowSize={10}
        removeClippedSubviews
        keyboardShouldPersistTaps="handled"
      />
      {!hideCTA && (
        <ShadowBox sides={['top']} style={styles.footer}>
          <Button
            disabled={choice.item === undefined}
            onPress={() => choice.item !== undefined && onSelectItem(choice.item, choice.index)}
            testID={automationIDs.listButton}
            triggerAnalytics={triggerAnalytics}
          >
            {footerLabel}
          </Button>
        </ShadowBox>
      )}
    </View>
  );
}

const Separator = () => <View style={styles.separator} />;

const NothingFound = () => (
  <LiveRegion>
    <Text accessibilityRole="alert" style={styles.nothingFound}>
      nothing_found
    </Text>
  </LiveRegion>
);

const styles = StyleSheet.create({
  // Lower above a keyboard.
  column: {width: SCREEN_WIDTH, height: SCREEN_HEIGHT * 0.75, flexShrink: 1},
  header: {gap: 16, paddingHorizontal: 24, paddingBottom: 16, backgroundColor: colors.white},
  heading: typography.title.DarkSemiBold,
  rows: {flex: 1},
  separator: {height: SEPARATOR_HEIGHT, backgroundColor: colors.athens_grey},
  nothingFound: {...typography.body_medium.GreyMedium, marginTop: 32, textAlign: 'center'},
  footer: {paddingHorizontal: 24, paddingTop: 16, backgroundColor: colors.white},
});
