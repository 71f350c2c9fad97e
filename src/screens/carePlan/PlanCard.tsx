import {StyleSheet, View} from 'react-native';
import {Card} from '@/components/common/Card';
import {SHADOW_STYLE} from '@/components/common/shadowStyle';
import {Text} from '@/components/common/Text';
import {Button} from '@/components/molecules/Button';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {textSizes} from '@/theme/textSizes';
import {typography} from '@/theme/typography';
import {PlanType} from './PlanType';
import {ProgressTrack} from './ProgressTrack';
import {SuggestedPlanView, type SuggestedPlanViewProps} from './SuggestedPlanView';

interface PlanCardProps extends SuggestedPlanViewProps {
  onPress: () => void;
  /** The choice is being saved. */
  loading: boolean;
  /** Of the current plan, in percent. */
  progress?: number;
  /** Dots on the track. */
  blocksLength?: number;
}

/** One of the two plans to choose from. */
export function PlanCard({
  planType,
  onPress,
  loading,
  progress,
  blocksLength = 0,
  ...plan
}: PlanCardProps) {
  const {t} = useTranslation();
  const isNew = planType === PlanType.newPlan;
  return (
    <Card cardStyle={styles.card} shadowStyle={SHADOW_STYLE.SHADOW_REGULAR}>
      <Text style={styles.caption}>{isNew ? 'new_plan' : 'current_plan'}</Text>
      <SuggestedPlanView {...plan} planType={planType} />
      {!isNew && progress !== undefined && (
        <View style={styles.progress}>
          <ProgressTrack dots={blocksLength} height={8} percent={progress} />
          <Text options={{percent: progress}} style={typography.body_small.DarkGreyRegular}>
            percent_completed
          </Text>
        </View>
      )}
      <Button
        btnTextStyle={textSizes.body_large}
        loading={{status: loading, title: isNew ? t('switching_plan') : undefined}}
        mode={isNew ? 'secondary' : 'primary'}
        onPress={onPress}
        triggerAnalytics={false}
      >
        {isNew ? 'switch_new_plan' : 'continue_current_plan'}
      </Button>
    </Card>
  );
}

const styles = StyleSheet.create({
  card: {gap: 12, padding: 16, borderWidth: 1, borderColor: colors.grey_light1},
  caption: {...typography.caption.DarkGreySemiBold, textTransform: 'uppercase'},
  progress: {gap: 8},
});
