import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {useState} from 'react';
import {Text, View} from 'react-native';
import {ModalQueueService} from '@/services/modalQueue/ModalQueueService';
import {SheetLayer} from '../sheetLayer/SheetLayer';
import {Modal} from './Modal';

beforeEach(() => {
  jest.useFakeTimers();
  ModalQueueService.clear();
});

const endAnimation = () => passTime(400);

/** A screen where "Terms" leads from its sheet to the next one in a single handler. */
function Screen({onHide}: {onHide?: () => void}) {
  const [sheet, setSheet] = useState<'first' | 'second' | undefined>('first');
  return (
    <View>
      <Text>Home</Text>
      <Modal displayName="First" isVisible={sheet === 'first'} onModalHide={onHide}>
        <Text onPress={() => setSheet('second')}>Terms</Text>
      </Modal>
      <Modal
        displayName="Second"
        isVisible={sheet === 'second'}
        onClose={() => setSheet(undefined)}
      >
        <Text>Privacy</Text>
      </Modal>
    </View>
  );
}

test.each([
  ['in the layer above the app', SheetLayer],
  ['in place, where there is no layer', View],
])('one handler closes a sheet and opens the next, drawn %s', async (_, Root) => {
  const handleHide = jest.fn();
  await render(
    <Root>
      <Screen onHide={handleHide} />
    </Root>,
  );

  await fireEvent.press(screen.getByText('Terms'));
  expect(screen.queryByText('Privacy')).toBeNull();
  await endAnimation();

  expect(screen.queryByText('Terms')).toBeNull();
  expect(screen.getByText('Privacy')).toBeTruthy();
  expect(handleHide).toHaveBeenCalledTimes(1);
});

test('a screen that leaves takes its sheet along and lets the next dialog show', async () => {
  const app = (isHome: boolean) => (
    <SheetLayer>
      {isHome && <Screen />}
      <Modal displayName="Other" isVisible>
        <Text>Update</Text>
      </Modal>
    </SheetLayer>
  );
  await render(app(true));
  expect(screen.queryByText('Update')).toBeNull();

  await screen.rerender(app(false));

  expect(screen.queryByText('Terms')).toBeNull();
  expect(screen.getByText('Update')).toBeTruthy();
});

test('a redraw that takes one sheet and gives up the next leaves the way free for others', async () => {
  const app = (isBefore: boolean) => (
    <SheetLayer>
      {isBefore && (
        <Modal displayName="First" isVisible>
          <Text>Terms</Text>
        </Modal>
      )}
      <Modal displayName="Second" isVisible={isBefore}>
        <Text>Privacy</Text>
      </Modal>
      <Modal displayName="Third" isVisible={!isBefore}>
        <Text>Update</Text>
      </Modal>
    </SheetLayer>
  );
  await render(app(true));
  await screen.rerender(app(false));
  await endAnimation();
  expect(screen.getByText('Update')).toBeTruthy();
});

test('the gesture with which VoiceOver leaves something closes a sheet', async () => {
  const close = jest.fn();
  await render(
    <Modal displayName="Countries" isVisible onClose={close}>
      <Text>Austria</Text>
    </Modal>,
  );
  await fireEvent(screen.getByText('Austria'), 'accessibilityEscape');
  expect(close).toHaveBeenCalledTimes(1);
});

test('screen readers find only the uppermost of two sheets', async () => {
  const question = (name: string) => (
    <Modal displayName={name} isVisible withQueue={false}>
      <Text>{name}</Text>
    </Modal>
  );
  await render(
    <SheetLayer>
      {question('Form')}
      {question('Warning')}
    </SheetLayer>,
  );
  expect(screen.getByText('Warning')).toBeTruthy();
  expect(screen.queryByText('Form')).toBeNull();
  expect(screen.getByText('Form', {includeHiddenElements: true})).toBeTruthy();
});

test('screen readers find only the sheet while it covers the app', async () => {
  await render(
    <SheetLayer>
      <Screen />
    </SheetLayer>,
  );
  expect(screen.queryByText('Home')).toBeNull();
  expect(screen.getByText('Home', {includeHiddenElements: true})).toBeTruthy();
});
