import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {IconButton} from '@/components/common/IconButton';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import {automationIDs} from '@/constants/automationIDs';
import {resetToHome} from '@/services/navigation/navigationUtils';
import type {MyPlanStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getPlanName} from '@/utils/getLocalePlanName';

interface HeaderProps {
  /** The joint area of the plan; without one only the way back is shown. */
  title?: string | null;
  /** Percent. */
  progress: number;
}

/** Openers to which the way back leads; from anywhere else it leads home. */
const OPENERS = ['AssessmentSummary', 'MyAccount'];

export function Header({title, progress}: HeaderProps) {
  const navigation = useNavigation();
  const {params} = useRoute<RouteProp<MyPlanStackParams, 'MyPlan'>>();
  const {top} = useSafeAreaInsets();

  const leave = () => {
    if (OPENERS.includes(params?.fromScreen ?? '')) {
      navigation.goBack();
    } else {
      resetToHome(navigation);
    }
  };

  return (
    <ShadowBox style={[styles.bar, {paddingTop: top + 8}]}>
      <View style={styles.row}>
        <IconButton onPress={leave} />
        <Text
          accessibilityRole="header"
          style={styles.heading}
          testID={automationIDs.carePlanNavigationTitle}
        >
          my_plan
        </Text>
        <View style={styles.side} />
      </View>
      {title && (
        <>
          <Text style={typography.title.DarkSemiBold} testID={automationIDs.carePlanTitle}>
            {getPlanName(title)}
          </Text>
          <Text
            options={{percent: progress}}
            style={typography.body_medium.DarkGreyRegular}
            testID={automationIDs.carePlanPercentTitle}
          >
            percent_completed
          </Text>
        </>
      )}
    </ShadowBox>
  );
}

const styles = StyleSheet.create({
  bar: {
    alignItems: 'center',
    gap: 4,
    paddingBottom: 16,
    paddingHorizontal: 20,
    backgroundColor: colors.white,
  },
  row: {flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch'},
  heading: {...typography.body_medium.DarkGreySemiBold, flex: 1, textAlign: 'center'},
  /** As wide as the button. */
  side: {width: 32},
});
