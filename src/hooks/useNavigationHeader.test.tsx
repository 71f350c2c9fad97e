import type {StackNavigationOptions} from '@react-navigation/stack';
import {renderHook} from '@testing-library/react-native';
import type {ReactElement} from 'react';
import type {HeaderLeftProps} from '@/components/molecules/HeaderLeft';
import {useNavigationHeader} from './useNavigationHeader';

it('goes back the way that the newest drawing of its page names', async () => {
  let options: StackNavigationOptions = {};
  const navigation = {
    goBack: jest.fn(),
    setOptions: (newest: object) => {
      options = newest;
    },
  };
  const [first, second] = [jest.fn(), jest.fn()];
  const {rerender} = await renderHook(
    ({backTap}: {backTap: () => void}) => useNavigationHeader({navigation, backTap}),
    {initialProps: {backTap: first}},
  );
  await rerender({backTap: second});

  const header = options.headerLeft?.({canGoBack: true}) as ReactElement<HeaderLeftProps>;
  header.props.onTap?.();
  expect(first).not.toHaveBeenCalled();
  expect(second).toHaveBeenCalledTimes(1);
});
