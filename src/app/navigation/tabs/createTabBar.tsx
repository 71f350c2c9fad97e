import {BottomTabBar, type BottomTabBarProps} from '@react-navigation/bottom-tabs';
import {StyleSheet, View} from 'react-native';
import {useKeyboardVisible} from '@/hooks/useKeyboardVisible';
import {colors} from '@/theme/colors';

/** A page opened inside a tab takes the whole screen. */
export function createTabBar(props: BottomTabBarProps) {
  const {routes, index} = props.state;
  return routes[index]?.state?.index ? null : <TabPanel {...props} />;
}

/** Stands at the foot of the screen, and makes room for the keyboard. */
function TabPanel(props: BottomTabBarProps) {
  const {isKeyboardVisible} = useKeyboardVisible();
  return isKeyboardVisible ? null : (
    <View style={styles.panel}>
      <BottomTabBar {...props} />
      <View style={{height: props.insets.bottom}} />
    </View>
  );
}

const styles = StyleSheet.create({
  panel: {
    position: 'absolute',
    bottom: 0,
    width: '100%',
    paddingTop: 8,
    borderTopLeftRadius: 32,
    borderTopRightRadius: 32,
    backgroundColor: colors.white,
    shadowColor: colors.black,
    shadowOffset: {width: 0, height: -3},
    shadowOpacity: 0.1,
    shadowRadius: 8,
    elevation: 20,
  },
});
