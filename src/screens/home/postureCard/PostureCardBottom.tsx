import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import type {TextKey} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {PostureCardState, postureCardsWithoutCtaText} from './postureCardStates';

const callsToAction: Partial<Record<PostureCardState, TextKey>> = {
  [PostureCardState.Unlocked]: 'discover',
  [PostureCardState.WeeklyPostureCard]: 'go',
  [PostureCardState.Inactive]: 'continue',
};

/** Says where a tap leads. */
export function PostureCardBottom({postureCardState}: {postureCardState: PostureCardState}) {
  if (postureCardState === PostureCardState.ComingSoon) {
    return null;
  }
  const isQuiet = postureCardsWithoutCtaText.includes(postureCardState);
  return (
    <View style={styles.row}>
      {!isQuiet && (
        <Text accessibilityRole="link" style={styles.action} testID={automationIDs.postureCtaText}>
          {callsToAction[postureCardState]}
        </Text>
      )}
      <SvgView
        svg={<icons.IconArrowRight color={isQuiet ? colors.light_grey4 : colors.primary} />}
        testID={automationIDs.postureCtaIcon}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: 4,
    marginTop: 'auto',
  },
  action: {...typography.body_small.DarkSemiBold, flexShrink: 1, textAlign: 'right'},
});
