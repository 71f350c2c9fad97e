/*
 * Checks how a sheet outside the dialog queue gives way to a queued dialog and returns after it.
 * Both are drawn in one SheetLayer, and re-rendering with another flag brings the queued dialog up
 * or takes it away.
 */
import {passTime} from '@simulator/testing/passTime';
import {render, screen} from '@testing-library/react-native';
import {Text} from 'react-native';
import {Modal} from './modal/Modal';
import {SlidingDialog} from './SlidingDialog';
import {SheetLayer} from './sheetLayer/SheetLayer';

beforeEach(() => jest.useFakeTimers());

test('a dialog from the queue hides the sheet, which then slides in again', async () => {
  const handleShow = jest.fn();
  // The Rest sheet stays `isVisible` throughout, so its leaving and return come from the other
  // dialog alone.
  const page = (isBatteryLow: boolean) => (
    <SheetLayer>
      <SlidingDialog displayName="Rest" isVisible onModalShow={handleShow}>
        <Text>Rest</Text>
      </SlidingDialog>
      <Modal displayName="Battery" isVisible={isBatteryLow}>
        <Text>Low battery</Text>
      </Modal>
    </SheetLayer>
  );
  await render(page(false));
  await passTime(1000);
  await screen.rerender(page(true));
  await passTime(1000);
  expect(screen.queryByText('Rest')).toBeNull();
  expect(screen.getByText('Low battery')).toBeTruthy();
  // Forgets the first slide-in, so that the single call expected below belongs to the return.
  handleShow.mockClear();

  await screen.rerender(page(false));
  await passTime(1000);
  expect(screen.getByText('Rest')).toBeTruthy();
  expect(handleShow).toHaveBeenCalledTimes(1);
});
