import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {TextButton} from '@/components/common/TextButton';
import {EducationHeader} from '@/components/headers/EducationHeader';
import {ExerciseHeader} from '@/components/headers/ExerciseHeader';
import {HeaderGeneric} from '@/components/headers/HeaderGeneric';
import {PostureSAPairAndConnectHeader} from '@/components/headers/PostureSAPairAndConnectHeader';
import {SAProgress} from '@/components/headers/SAProgress';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {SensorState} from '@/hooks/useTavo';
import {colors} from '@/theme/colors';
import {Sample} from '../Sample';

const Stack = createStackNavigator();

/** The first is the header of a screen; the others stand in its content here. */
export default function Headers() {
  return (
    <View style={styles.page}>
      <NavigationContainer>
        <Stack.Navigator>
          <Stack.Screen component={AllHeaders} name="Headers" />
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  );
}

function AllHeaders({
  navigation,
}: {
  navigation: Parameters<typeof useNavigationHeader>[0]['navigation'];
}) {
  const [state, setState] = useState<SensorState>(SensorState.DISCONNECTED);
  useNavigationHeader({navigation, title: 'login_header', showLeftHeader: true, infoTap: () => {}});
  return (
    <View style={styles.headers}>
      <ExerciseHeader title="Upper back" />
      <Sample name="EducationHeader">
        <View style={styles.video}>
          <EducationHeader onSubmit={() => {}} title="Why backs ache" />
        </View>
      </Sample>
      <Sample name="HeaderGeneric">
        <HeaderGeneric isTitleTranslated leftButton title="Reassessment" />
      </Sample>
      <PostureSAPairAndConnectHeader
        navigation={{dispatch: () => {}, getParent: () => undefined}}
      />
      <Sample name="SAProgress">
        <SAProgress tavoDeviceState={state} />
        <TextButton isNotTranslated onPress={() => setState(SensorState.SEARCHING)}>
          Search
        </TextButton>
      </Sample>
    </View>
  );
}

const styles = StyleSheet.create({
  page: {height: 700},
  headers: {gap: 12, backgroundColor: colors.white},
  video: {paddingVertical: 12, backgroundColor: colors.dark_text},
});
