import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {HumanBodyFigure} from '@/assessment/drawings/HumanBodyFigure';
import {SvgView} from '@/components/atoms/SvgView';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {ProgressBar} from '@/components/organisms/ProgressBar';
import {AnalyticProperties} from '@/constants/analyticProperties';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {settings} from '@/platform/settings';
import {Analytics} from '@/services/analytics/Analytics';
import {navigateToVelmoWebView} from '@/services/navigation/navigationUtils';
import type {VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getBodyPart} from './painAreas';
import {SafeFrame} from './SafeFrame';

const screenName = {[AnalyticProperties.screenName]: AnalyticScreens.teloriaReassesmentSameJoint};

/** Asks whether the new assessment is about the same part of the body as the plan. */
export const TeloriaReassessmentSameJoint = withStores(function TeloriaReassessmentSameJoint() {
  const navigation = useNavigation();
  const {joint} =
    useRoute<RouteProp<VEXAAssessmentStackParams, 'TeloriaReassessmentSameJoint'>>().params;
  const {name, flag} = getBodyPart(joint);
  const [boxHeight, setBoxHeight] = useState(0);

  const answer = (sameJoint: 'yes' | 'no') => {
    void Analytics.sendEvent(AnalyticEvents.button_tapped, {
      [AnalyticProperties.button_type]:
        sameJoint === 'yes' ? 'navigateSameJoint' : 'navigateDifferentJoint',
      ...screenName,
    });
    navigateToVelmoWebView(navigation.getParent() ?? navigation, {
      url: settings.VEXA_REASSESSMENT_URL,
      isHeaderShown: false,
      provideToken: true,
      additionalURLParams: {sameJoint},
    });
  };

  const goBack = () => {
    void Analytics.sendEvent(AnalyticEvents.back_tapped, screenName);
    navigation.goBack();
  };

  return (
    <SafeFrame>
      <ScrollView contentContainerStyle={styles.page}>
        <ProgressBar array={[50, 0, 0, 0, 0]} title="vexa_reassessment_sj_title" />
        <View
          onLayout={({nativeEvent}) => setBoxHeight(nativeEvent.layout.height)}
          style={styles.box}
        >
          <View style={styles.bodyPart}>
            <SvgView svg={<icons.TickRoundIcon />} />
            <Text style={styles.bodyPartName}>{name}</Text>
          </View>
          {boxHeight > 0 && (
            <View style={styles.figure}>
              <HumanBodyFigure
                bodyparts={flag && {[flag]: true}}
                height={boxHeight - TITLE_ROW_HEIGHT}
              />
            </View>
          )}
        </View>
        <View style={styles.question}>
          <Text style={styles.explanation}>
            {flag ? 'vexa_reassessment_sj_q1' : 'vexa_reassessment_sj_q1_none'}
          </Text>
          <Text accessibilityRole="header" style={styles.questionText}>
            {flag ? 'vexa_reassessment_sj_q2' : 'vexa_reassessment_sj_q2_none'}
          </Text>
        </View>
        <View style={styles.answers}>
          <Button
            btnStyle={styles.answerBox}
            leading={<icons.TickIcon />}
            mode="secondary"
            onPress={() => answer('yes')}
            style={styles.answer}
          >
            yes
          </Button>
          <Button
            btnStyle={styles.answerBox}
            leading={<icons.CloseIcon />}
            mode="secondary"
            onPress={() => answer('no')}
            style={styles.answer}
          >
            no
          </Button>
        </View>
        <IconButton onPress={goBack} style={styles.back} />
      </ScrollView>
    </SafeFrame>
  );
});

const PADDING = 24;
const TITLE_ROW_HEIGHT = 48;

const styles = StyleSheet.create({
  page: {flexGrow: 1, padding: PADDING},
  box: {
    alignItems: 'center',
    flex: 1,
    minHeight: 200,
    marginTop: 16,
    borderWidth: 1,
    borderColor: colors.athens_grey,
    borderRadius: 16,
  },
  bodyPart: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 8,
    height: TITLE_ROW_HEIGHT,
    paddingHorizontal: 16,
  },
  bodyPartName: {...typography.body_large.DarkSemiBold, flexShrink: 1},
  // Absolute, so that it doesn't make the box higher.
  figure: {position: 'absolute', top: TITLE_ROW_HEIGHT},
  question: {gap: 4, marginTop: 16},
  explanation: {...typography.body_small.DarkGreyRegular, textAlign: 'center'},
  questionText: {...typography.body_large.DarkSemiBold, textAlign: 'center'},
  answers: {flexDirection: 'row', gap: 16, marginVertical: 16},
  answer: {flex: 1},
  answerBox: {borderWidth: 1, borderColor: colors.grey},
  back: {
    marginBottom: TAB_BAR_HEIGHT - PADDING,
    borderRadius: 16,
    backgroundColor: colors.light_grey2,
  },
});
