/*
 * Shows the header components one below another, and also turns on the navigator's own header for
 * this screen. That header is set up through the navigation hooks, while the others are plain
 * elements in the page. Several samples are given null and are followed by their header as a
 * sibling, so the header is laid out outside the Sample. Actions that would leave the page are
 * replaced with empty functions.
 */
import {type NavigationProp, type ParamListBase, useNavigation} from '@react-navigation/native';
import {useLayoutEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {EducationHeader} from '@/components/headers/EducationHeader';
import {ExerciseHeader} from '@/components/headers/ExerciseHeader';
import {HeaderGeneric} from '@/components/headers/HeaderGeneric';
import {PostureSAPairAndConnectHeader} from '@/components/headers/PostureSAPairAndConnectHeader';
import {SAProgress} from '@/components/headers/SAProgress';
import {HeaderTitle} from '@/components/molecules/HeaderTitle';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import {SensorState} from '@/hooks/useTavo';
import {colors} from '@/theme/colors';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

/** The screen's own header holds HeaderLeft, HeaderTitle and HeaderRight. */
export default function Headers() {
  const navigation = useNavigation<NavigationProp<ParamListBase>>();
  // Drives SAProgress alone. The trigger moves it from DISCONNECTED to SEARCHING, and nothing here
  // sets it back before the page is mounted again.
  const [state, setState] = useState<SensorState>(SensorState.DISCONNECTED);
  // A layout effect runs before the screen is painted, so the header does not pop in after the
  // first frame.
  useLayoutEffect(() => navigation.setOptions({headerShown: true}), [navigation]);
  useNavigationHeader({navigation, title: 'login_header', showLeftHeader: true, infoTap: () => {}});
  return (
    <>
      <Sample name="HeaderTitle in its own style">
        <HeaderTitle title="login_header" />
      </Sample>
      <Sample name="ExerciseHeader">{null}</Sample>
      <ExerciseHeader title="Upper back" />
      <Sample name="EducationHeader">{null}</Sample>
      <View style={styles.video}>
        <EducationHeader onSubmit={() => {}} title="Why backs ache" />
      </View>
      <Sample name="HeaderGeneric">{null}</Sample>
      <HeaderGeneric isTitleTranslated leftButton title="Reassessment" />
      <Sample name="PostureSAPairAndConnectHeader">{null}</Sample>
      <PostureSAPairAndConnectHeader
        navigation={{dispatch: () => {}, getParent: () => undefined}}
      />
      <Sample name="SAProgress">
        <SAProgress containerStyle={styles.progress} tavoDeviceState={state} />
        <Trigger name="Search" onPress={() => setState(SensorState.SEARCHING)} />
      </Sample>
    </>
  );
}

/**
 * The video style gives EducationHeader a dark ground to stand on.
 */
const styles = StyleSheet.create({
  video: {paddingVertical: 12, backgroundColor: colors.dark_text},
  progress: {marginBottom: 12},
});
