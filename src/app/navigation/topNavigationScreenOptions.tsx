import type {RouteProp} from '@react-navigation/native';
import type {StackNavigationOptions} from '@react-navigation/stack';
import {StyleSheet} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {goToHomeTab} from '@/services/navigation/navigationUtils';
import type {AppRoutes, ConnectionStackParams} from '@/services/navigation/routes';
import {flatHeader, horizontalSlide, withoutGestures} from './stackOptions';

type Routes = AppRoutes & ConnectionStackParams;

/** These pages have a home button in place of the back button. */
export const LEADS_HOME: readonly (keyof Routes)[] = ['Connect', 'KitWaiting'];

/** The header of web pages and of the pages for connecting a sensor. */
export const topNavigationScreenOptions = ({
  route,
}: {
  route: Pick<RouteProp<Routes>, 'name'>;
}): StackNavigationOptions => ({
  ...flatHeader,
  ...horizontalSlide,
  // Pages with a title give it themselves. An empty one would still be a heading for screen readers.
  headerTitle: () => null,
  ...(LEADS_HOME.includes(route.name) && {
    ...withoutGestures,
    headerLeft: () => <IconButton onPress={goToHomeTab} style={styles.home} />,
  }),
});

const styles = StyleSheet.create({home: {marginLeft: 20}});
