import {renderHook} from '@testing-library/react-native';
import {useListViewAnchor} from './useListViewAnchor';

it.each([
  [0, 5, 0],
  ['3', 5, 2],
  [9, 5, 4],
  [undefined, 5, undefined],
  [2, 0, undefined],
])('section %p of %p is the row %p', async (section, count, row) => {
  const scrollToIndex = jest.fn();
  const {result, rerender} = await renderHook(
    ({shown}: {shown: typeof section}) => useListViewAnchor(shown, count),
    {initialProps: {shown: undefined}},
  );
  result.current.listViewRef.current = Object.assign(Object.create(null), {scrollToIndex});
  await rerender({shown: section});
  expect(scrollToIndex.mock.calls[0]?.[0].index).toBe(row);
});
