import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Button} from 'react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {getCountryList} from '@/utils/countries';
import {countryLabel, countrySearchText} from '../countryTexts';
import {CloseMethod} from './CloseMethod';
import {List, type ListProps} from './List';
import {searchItems} from './listItems';

const FRUITS = ['Apple', 'Banana', 'Blueberry'];

const onSelectItem = jest.fn();
const onClose = jest.fn();

beforeEach(() => {
  jest.useFakeTimers();
  jest.clearAllMocks();
  ModalQueueService.clear();
});

/** A list that its owner closes after a choice and can open again. */
function Fruits(props: Partial<ListProps<string>>) {
  const [isVisible, setIsVisible] = useState(true);
  return (
    <>
      <Button title="Open" onPress={() => setIsVisible(true)} />
      <List
        displayName="Fruits"
        footerLabel="save"
        isVisible={isVisible}
        items={FRUITS}
        labelGenerator={fruit => fruit}
        valueGenerator={fruit => fruit}
        {...props}
        onClose={method => {
          setIsVisible(false);
          onClose(method);
        }}
        onSelectItem={onSelectItem}
      />
    </>
  );
}

const row = (name: string) => screen.getByRole('radio', {name});

test('the button hands over the marked row, and nothing while no row is marked', async () => {
  await render(<Fruits />);
  await fireEvent.press(screen.getByRole('button', {name: 'Save'}));
  expect(onSelectItem).not.toHaveBeenCalled();

  await fireEvent.press(row('Banana'));
  await fireEvent.press(screen.getByRole('button', {name: 'Save'}));
  expect(onSelectItem).toHaveBeenCalledWith('Banana', 1);
});

test('a tap chooses by itself, once its check mark was seen', async () => {
  await render(<Fruits hideCTA isSearchable />);
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'BLUE');
  expect(screen.queryByText('Apple')).toBeNull();

  await fireEvent.press(row('Blueberry'));
  expect(row('Blueberry')).toBeChecked();
  expect(onSelectItem).not.toHaveBeenCalled();
  await passTime(250);
  expect(onSelectItem).toHaveBeenCalledWith('Blueberry', 0);
});

test.each([
  ['turkey', ['Türkiye (+90)']],
  ['TÜRKİYE', ['Türkiye (+90)']],
  ['curaçao', ['Curacao (+599)']],
  ["Cote d'Ivoire ", ['Ivory Coast (+225)']],
  ['us virgin', ['U.S. Virgin Islands (+1)']],
  ['+34', ['Spain (+34)']],
  ['atlantis', []],
])('a search for %s finds the country', (search, found) => {
  const countries = searchItems(getCountryList(), search, countrySearchText);
  expect(countries.map(countryLabel)).toEqual(found);
});

test('a search passes over items without a text', async () => {
  const valueGenerator = (fruit: string) => (fruit === 'Apple' ? undefined : fruit);
  await render(<Fruits isSearchable valueGenerator={valueGenerator} />);
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'a');
  expect(screen.getAllByRole('radio')).toHaveLength(1);
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'apple');
  expect(screen.getByText('Nothing found')).toBeTruthy();
});

test('each opening starts from the current choice and an empty search', async () => {
  await render(<Fruits defaultItem="Apple" isSearchable />);
  await fireEvent.changeText(screen.getByPlaceholderText('Search'), 'blue');
  await fireEvent.press(row('Blueberry'));
  await fireEvent.press(screen.getByRole('button', {name: 'Close'}));
  expect(onClose).toHaveBeenCalledWith(CloseMethod.X_BUTTON_TAPPED);

  await fireEvent.press(screen.getByText('Open', {includeHiddenElements: true}));
  expect(row('Apple')).toBeChecked();
  expect(row('Blueberry')).not.toBeChecked();
});
