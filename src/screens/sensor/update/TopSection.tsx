import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import type {TextKey} from '@/i18n/i18n';
import {DFUState} from '@/stores/peripheral/DfuManager';
import {typography} from '@/theme/typography';

const UPDATING: readonly [TextKey, TextKey] = ['updating_tavo_title', 'updating_tavo_subtitle'];

const TEXTS: Record<DFUState, readonly [TextKey, TextKey]> = {
  [DFUState.NotStarted]: UPDATING,
  [DFUState.Started]: UPDATING,
  [DFUState.Finished]: ['updating_tavo_completed_title', 'updating_tavo_completed_subtitle'],
  [DFUState.Failed]: ['updating_tavo_failed_title', 'updating_tavo_failed_subtitle'],
};

/** How the update stands, in words. */
export function TopSection({state, style}: {state: DFUState; style?: StyleProp<ViewStyle>}) {
  const [title, subtitle] = TEXTS[state];
  return (
    <LiveRegion style={[styles.section, style]}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text style={styles.subtitle}>{subtitle}</Text>
    </LiveRegion>
  );
}

const styles = StyleSheet.create({
  section: {alignItems: 'center', paddingHorizontal: 16},
  title: {...typography.title.DarkSemiBold, textAlign: 'center'},
  subtitle: {...typography.body_medium.DarkGreyMedium, marginTop: 8, textAlign: 'center'},
});
