import {NavigationContainer} from '@react-navigation/native';
import {render, screen} from '@testing-library/react-native';
import {SheetLayer} from '@/components/dialogs/sheetLayer/SheetLayer';
import {navigationRef} from '@/services/navigation/navigationRef';
import {AuthStackScreen} from './AuthStackScreen';

beforeEach(() => jest.useFakeTimers());

test('whoever is signed out over the no-internet dialog gets to the way in', async () => {
  await render(
    <SheetLayer>
      <NavigationContainer
        initialState={{routes: [{name: 'MainStack'}, {name: 'NoInternetModal'}]}}
        ref={navigationRef}
      >
        <AuthStackScreen />
      </NavigationContainer>
    </SheetLayer>,
  );
  expect(await screen.findByRole('button', {name: 'Log in'})).toBeOnTheScreen();
  expect(navigationRef.getRootState()?.routes.map(({name}) => name)).toEqual(['Landing']);
});
