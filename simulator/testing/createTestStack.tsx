/*
 * Makes a navigator for tests from the navigation library's stack router and a bare view. The
 * router keeps the list of open routes, and the view draws their screens.
 */
import {
  createNavigatorFactory,
  type DefaultNavigatorOptions,
  type EventMapBase,
  type ParamListBase,
  type StackNavigationState,
  StackRouter,
  useNavigationBuilder,
} from '@react-navigation/native';
import {Fragment} from 'react';
import {SafeArea} from '@/platform/safeArea';

type Props = DefaultNavigatorOptions<
  ParamListBase,
  undefined,
  StackNavigationState<ParamListBase>,
  object,
  EventMapBase,
  unknown
>;

/** A stack without looks or animations, for tests of screens and of where they lead. */
function PlainStack(props: Props) {
  const {state, descriptors, NavigationContent} = useNavigationBuilder(StackRouter, props);
  // Draws every route in the stack, not just the top one, so covered screens stay mounted.
  return (
    <SafeArea>
      <NavigationContent>
        {state.routes.map(({key}) => (
          <Fragment key={key}>{descriptors[key]?.render()}</Fragment>
        ))}
      </NavigationContent>
    </SafeArea>
  );
}

export const createTestStack = createNavigatorFactory(PlainStack);
