import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {automationIDs} from '@/constants/automationIDs';
import {typography} from '@/theme/typography';
import {PlanType} from './PlanType';

export interface SuggestedPlanViewProps {
  planType: PlanType;
  /** Shown as it is. */
  planName?: string;
  /** The address of the new plan's picture. */
  carePlanSvg?: string;
}

/** The name of a plan; a new one comes with a picture. */
export const SuggestedPlanView = ({planType, planName, carePlanSvg}: SuggestedPlanViewProps) => (
  <View>
    <Text
      isNotTranslated
      style={typography.title.DarkSemiBold}
      testID={automationIDs.suggestedPlanName}
    >
      {planName}
    </Text>
    {planType === PlanType.newPlan && carePlanSvg && (
      <LazyAsset
        style={styles.picture}
        svgProps={{width: '100%', height: '100%', preserveAspectRatio: 'xMaxYMax'}}
        testID={automationIDs.suggestedPlanImage}
        url={carePlanSvg}
      />
    )}
  </View>
);

const styles = StyleSheet.create({
  picture: {width: '100%', height: 96},
});
