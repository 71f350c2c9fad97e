import {useState} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import type {CloseMethod} from './list/CloseMethod';
import {List, type ListProps} from './list/List';
import {PickerField} from './PickerField';

const ids = {
  label: automationIDs.selectLabel,
  value: automationIDs.selectItemLabel,
  chevron: automationIDs.selectChevron,
};

type PassedToList =
  | 'items'
  | 'valueGenerator'
  | 'isSearchable'
  | 'hideCTA'
  | 'footerLabel'
  | 'selectBy'
  | 'withQueue'
  | 'onModalHide';

interface SelectProps<Item> extends Pick<ListProps<Item>, PassedToList> {
  /** A catalogue key: the field's label and the list's heading. */
  label: TextKey;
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
      <PickerField
        disabled={disabled}
        hasChevron={arrow}
        isOpen={isOpen}
        ids={ids}
        isPII
        label={label}
        onPress={handleOpen}
        style={style}
        value={labelGenerator(item)}
      />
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
        triggerAnalytics={false}
      />
    </>
  );
}
