import {useState} from 'react';
import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import type {CloseMethod} from './list/CloseMethod';
import {List, type ListProps} from './list/List';

type PassedToList =
  | 'items'
  | 'valueGenerator'
  | 'isSearchable'
  | 'hideCTA'
  | 'footerLabel'
  | 'selectBy'
  | 'withQueue';

interface SelectProps<Item> extends Pick<ListProps<Item>, PassedToList> {
  /** A catalogue key: the field's label and the list's heading. */
  label: string;
  /** Selects on one screen need names of their own, so that their lists take turns. */
  displayName?: string;
  defaultItem?: Item;
  /** The text of an item in the field and in the list; of no item while nothing is chosen. */
  labelGenerator: (item: Item | undefined) => string;
  onPress?: (item: Item) => void;
  onPressIndexed?: (index: number) => void;
  onOpen?: (item: Item | undefined) => void;
  /** The list was closed without a choice. */
  onClose?: (item: Item | undefined, method: CloseMethod) => void;
  disabled?: boolean;
  /** Shows the chevron. */
  arrow?: boolean;
  style?: StyleProp<ViewStyle>;
}

/** A field that shows a choice and opens the list of all choices. */
export function Select<Item>({
  label,
  displayName = 'CountryList',
  defaultItem,
  items,
  labelGenerator,
  onPress,
  onPressIndexed,
  onOpen,
  onClose,
  disabled = false,
  arrow = true,
  style,
  ...list
}: SelectProps<Item>) {
  const [isOpen, setIsOpen] = useState(false);
  const [item, setItem] = useState(defaultItem);
  const [given, setGiven] = useState({defaultItem, items});
  if (given.defaultItem !== defaultItem || given.items !== items) {
    setGiven({defaultItem, items});
    setItem(defaultItem);
  }

  const handleOpen = () => {
    setIsOpen(true);
    onOpen?.(item);
  };

  const handleSelect = (chosen: Item, index: number) => {
    setIsOpen(false);
    setItem(chosen);
    onPress?.(chosen);
    onPressIndexed?.(index);
  };

  const handleClose = (method: CloseMethod) => {
    setIsOpen(false);
    onClose?.(item, method);
  };

  return (
    <>
      <TouchableOpacity
        accessibilityRole="button"
        activeOpacity={1}
        disabled={disabled}
        onPress={handleOpen}
        style={[styles.field, style]}
      >
        <View style={styles.column}>
          <Text style={styles.label} testID={automationIDs.selectLabel}>
            {label}
          </Text>
          <Text
            ellipsizeMode="tail"
            isNotTranslated
            isPII
            numberOfLines={1}
            style={styles.value}
            testID={automationIDs.selectItemLabel}
          >
            {labelGenerator(item)}
          </Text>
        </View>
        {arrow && (
          <SvgView
            style={styles.chevron}
            svg={<icons.IconChevronDown />}
            testID={automationIDs.selectChevron}
          />
        )}
      </TouchableOpacity>
      <List
        {...list}
        defaultItem={item}
        displayName={displayName}
        isVisible={isOpen}
        items={items}
        label={label}
        labelGenerator={labelGenerator}
        onClose={handleClose}
        onSelectItem={handleSelect}
      />
    </>
  );
}

const styles = StyleSheet.create({
  field: {flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between'},
  column: {width: '85%'},
  label: typography.caption.GreyMedium,
  value: typography.body_large.DarkRegular,
  chevron: {margin: 8},
});
