import {NavigationContainer} from '@react-navigation/native';
import {createTestStack} from '@simulator/testing/createTestStack';
import {passTime} from '@simulator/testing/passTime';
import {fireEvent, render, screen} from '@testing-library/react-native';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {RootStore} from '@/stores/RootStore';
import {StoreContext} from '@/stores/useStore';
import {getStartOfDay} from '@/utils/dateUtils';
import {StatsDatePicker} from './StatsDatePicker';

const Tabs = createTestStack();

const live = {
  goalInMin: 90,
  upTimeInSec: 0,
  slouchTimeInSec: 0,
  vibEnableInSec: 0,
  timeStampGoal: '2027-01-08',
  timeStampUptime: null,
  firstDailyGoalAchieved: false,
};

const open = (accountCreationDate?: Date) =>
  render(
    <StoreContext value={new RootStore()}>
      <NavigationContainer>
        <Tabs.Navigator>
          <Tabs.Screen name="Home">
            {() => (
              <StatsDatePicker
                accountCreationDate={accountCreationDate && getStartOfDay(accountCreationDate)}
                lang="en"
                onDayPress={() => {}}
                postureGoalData={live}
                startingPoint="Posture Home"
              />
            )}
          </Tabs.Screen>
        </Tabs.Navigator>
      </NavigationContainer>
    </StoreContext>,
  );

// A Friday.
beforeEach(() => jest.useFakeTimers({now: new Date(2027, 0, 8, 12)}));

const arrow = (name: string) => screen.getByRole('button', {name});

test('the weeks end where the account begins', async () => {
  await open(new Date(2026, 11, 23));
  const earlier = arrow('Previous week');
  expect(arrow('Next week')).toBeDisabled();
  await fireEvent.press(earlier);
  await passTime(500);
  expect(earlier).toBeEnabled();
  await fireEvent.press(earlier);
  await passTime(500);
  expect(earlier).toBeDisabled();
  expect(arrow('Next week')).toBeEnabled();
});

test('whoever has just begun sees this week alone, and without a date only swipes lead back', async () => {
  await open(new Date(2027, 0, 4));
  expect(screen.queryByRole('button', {name: 'Previous week'})).toBeNull();
  await open();
  expect(arrow('Previous week')).toBeDisabled();
});

test('Monday begins with an empty week, also when the page was open on Sunday', async () => {
  jest.setSystemTime(new Date(2027, 0, 10, 23, 59));
  const stop = useOnDayChange.start();
  await open();
  expect(
    screen.getByRole('button', {name: 'Sunday, Jan 10, 2027: 0 of 90 minutes'}),
  ).toBeSelected();
  await passTime(120_000);
  expect(screen.getByText('Today, Jan 11, 2027')).toBeTruthy();
  expect(
    screen.getByRole('button', {name: 'Monday, Jan 11, 2027: 0 of 90 minutes'}),
  ).toBeSelected();
  expect(screen.getByRole('button', {name: 'Sunday, Jan 17, 2027'})).toBeDisabled();
  stop();
});
