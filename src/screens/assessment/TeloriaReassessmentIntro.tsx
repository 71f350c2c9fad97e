import {type NavigationProp, useIsFocused, useNavigation} from '@react-navigation/native';
import {useEffect, useEffectEvent, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {HeaderGeneric} from '@/components/headers/HeaderGeneric';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {Analytics} from '@/services/analytics/Analytics';
import {getCarePlan, type PainArea} from '@/services/api/requests/carePlan';
import type {VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {typography} from '@/theme/typography';
import {SafeFrame} from './SafeFrame';

const screenName = {[AnalyticProperties.screenName]: AnalyticScreens.teloriaReassesmentIntro};

/** Welcomes users who have been assessed before, and finds out where it hurt. */
export const TeloriaReassessmentIntro = withStores(function TeloriaReassessmentIntro({
  store: {userStore},
}: StoreProps) {
  const navigation = useNavigation<NavigationProp<VEXAAssessmentStackParams>>();
  const isFocused = useIsFocused();
  const [joint, setJoint] = useState<PainArea>();
  const [hasFailed, setHasFailed] = useState(false);
  const [isPressed, setIsPressed] = useState(false);

  const load = () => {
    setHasFailed(false);
    getCarePlan().then(setJoint, () => {
      setHasFailed(true);
      setIsPressed(false);
    });
  };
  const loadAtFirst = useEffectEvent(load);
  useEffect(() => loadAtFirst(), []);

  const start = () => {
    void Analytics.sendEvent(AnalyticEvents.button_tapped, {
      [AnalyticProperties.button_type]: 'cta',
      ...screenName,
    });
    setIsPressed(true);
    if (hasFailed) {
      load();
    }
  };
  useEffect(() => {
    if (isPressed && joint && isFocused) {
      navigation.navigate('TeloriaReassessmentSameJoint', {joint});
      setIsPressed(false);
    }
  }, [isPressed, joint, isFocused, navigation]);

  const goBack = () => {
    void Analytics.sendEvent(AnalyticEvents.back_tapped, screenName);
    navigation.goBack();
  };

  return (
    <SafeFrame>
      <HeaderGeneric leftButton onPressLeftButton={goBack} title="vexa_reassessment_intro_header" />
      <ScrollView contentContainerStyle={styles.content}>
        <Text
          accessibilityRole="header"
          isPII
          options={{name: userStore.currentUser?.firstName ?? ''}}
          style={typography.title.DarkSemiBold}
        >
          vexa_reassessment_intro_welcomemsg
        </Text>
        <Text style={typography.body_large.DarkGreyRegular}>vexa_reassessment_intro_subtitle</Text>
        <View style={styles.picture}>
          <icons.Vexa_reassessment_illustration
            height="100%"
            style={StyleSheet.absoluteFill}
            width="100%"
          />
        </View>
      </ScrollView>
      <Button
        loading={{status: isPressed && !joint, title: 'loading'}}
        onPress={start}
        style={styles.button}
        triggerAnalytics={false}
      >
        vexa_reassessment_cta
      </Button>
    </SafeFrame>
  );
});

const styles = StyleSheet.create({
  content: {flexGrow: 1, gap: 12, paddingTop: 24, paddingHorizontal: 24},
  // Runs to the screen's edge.
  picture: {flex: 1, minHeight: 80, maxHeight: 320, marginRight: 24, marginLeft: -24},
  button: {alignSelf: 'center', width: '90%', marginTop: 12, marginBottom: TAB_BAR_HEIGHT},
});
