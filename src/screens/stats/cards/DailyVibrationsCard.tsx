/*
 * Shows a day's count of vibrations in the header of a card that has no body. The icon and number
 * are built separately and handed to the header as an inline element.
 */
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {ProgressTextFontSize, VibrationText} from '@/components/common/progressIndicators';
import {icons} from '@/components/icons/icons';
import {StatsCard} from './StatsCard';
import {StatsCardHeader} from './StatsCardHeader';

interface DailyVibrationsCardProps {
  /**
   * Undefined for a day without an entry, and passed on like that instead of as zero.
   */
  vibrationCount?: number;
  toggleInfoPopup: () => void;
}

/** How often the sensor has buzzed on that day. */
export const DailyVibrationsCard = memo(function DailyVibrationsCard({
  vibrationCount,
  toggleInfoPopup,
}: DailyVibrationsCardProps) {
  return (
    <StatsCard>
      <StatsCardHeader
        inlineComponent={<Vibrations vibrationCount={vibrationCount} />}
        onPress={toggleInfoPopup}
        title="daily_vibrations_title"
      />
    </StatsCard>
  );
});

/**
 * Depends on the count alone, so a redraw of the card with the same number skips it.
 */
const Vibrations = memo(function Vibrations({vibrationCount}: {vibrationCount?: number}) {
  return (
    <View style={styles.count}>
      <icons.VibrationGoalIcon height={32} width={32} />
      <VibrationText fontSize={ProgressTextFontSize.TITLE} vibrationCount={vibrationCount} />
    </View>
  );
});

const styles = StyleSheet.create({count: {flexDirection: 'row', alignItems: 'center'}});
