import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {StyleSheet, View} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Sample} from '../Sample';

const Stack = createStackNavigator();

/** Icon buttons report the screen that they stand on, so they need one. */
export default function IconButtons() {
  return (
    <View style={styles.page}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{headerShown: false}}>
          <Stack.Screen component={Modes} name="IconButtons" />
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  );
}

function Modes() {
  return (
    <View style={styles.modes}>
      {Object.values(IconButtonModes).map(mode => (
        <Sample key={mode} name={mode}>
          <IconButton
            mode={mode}
            onPress={() => {}}
            style={mode === 'back_white' && styles.darkGround}
          />
        </Sample>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  page: {height: 500},
  modes: {flexDirection: 'row', flexWrap: 'wrap'},
  darkGround: {backgroundColor: '#202130'},
});
