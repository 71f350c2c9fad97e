import {ScrollView, StyleSheet} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {withStores} from '@/components/hocs/withStores';
import {useTavo} from '@/hooks/useTavo';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Strength} from './Strength';
import {useVibrationPatternsDialog} from './useVibrationPatternsDialog';
import {useVibrationSettings} from './useVibrationSettings';
import {VibrationPatternCard} from './VibrationPatternCard';

export const Vibration = withStores(function Vibration() {
  const disabled = !useTavo().isConnected;
  const vibration = useVibrationSettings();
  const {dialog, togglePatternModalVisible, activePatternTitle} =
    useVibrationPatternsDialog(vibration);
  return (
    <ScrollView style={styles.screen}>
      <Text accessibilityRole="header" style={styles.title}>
        vibration
      </Text>
      <Strength
        active={vibration.strength}
        disabled={disabled}
        onPress={vibration.handleStrengthChange}
      />
      <Divider />
      <VibrationPatternCard
        activePatternTitle={activePatternTitle}
        disabled={disabled}
        onPress={() => togglePatternModalVisible(true)}
        titleStyle={styles.patternTitle}
      />
      {dialog}
    </ScrollView>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  title: {...typography.title.DarkSemiBold, marginTop: 16, marginHorizontal: 24},
  patternTitle: {...typography.body_large.DarkMedium, opacity: 0.8},
});
