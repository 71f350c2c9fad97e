import type {ReactNode} from 'react';
import {
  type ColorValue,
  ScrollView,
  type StyleProp,
  StyleSheet,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useIsFootFixed} from '@/hooks/useIsFootFixed';
import {colors} from '@/theme/colors';
import {smallLink} from '@/theme/smallLink';
import {typography} from '@/theme/typography';
import {relativeHeight} from '@/utils/sizeUtils';
import {useBottomInset} from './useBottomInset';

interface DialogProps {
  /** The close cross. */
  onClose?: () => void;
  hideClose?: boolean;
  /** Replaces the style of the cross's touch area. */
  closeView?: StyleProp<ViewStyle>;
  closeIcon?: StyleProp<ViewStyle>;
  closeIconColor?: ColorValue;
  /** Ends the panel with an invitation to contact support. */
  withSupport?: boolean;
  onSecondaryCta?: () => void;
  containerStyle?: StyleProp<ViewStyle>;
  /** The ways on, below a line. */
  foot?: ReactNode;
  /** False for content that scrolls by itself, as lists do. */
  scrollable?: boolean;
  children?: ReactNode;
}

/**
 * The white panel that most sheets show, with a close cross at its top. It scrolls when the phone's
 * text size makes it higher than the screen.
 */
export function Dialog({
  onClose,
  hideClose = false,
  closeView = styles.close,
  closeIcon,
  closeIconColor = colors.crossColor,
  withSupport = false,
  onSecondaryCta,
  containerStyle,
  foot,
  scrollable = true,
  children,
}: DialogProps) {
  const closeLabel = useControlName('close');
  const paddingBottom = Math.max(useBottomInset() + 12, relativeHeight(29));

  const isFootFixed = useIsFootFixed();
  const hasFoot = !!foot;

  const panel = [styles.panel, !withSupport && !hasFoot && {paddingBottom}, containerStyle];
  const ways = hasFoot && (
    <View style={[styles.foot, {paddingBottom}]}>
      <Divider />
      <View style={styles.ways}>{foot}</View>
    </View>
  );

  const content = (
    <>
      {!hideClose && (
        <TouchableOpacity
          accessibilityLabel={closeLabel}
          accessibilityRole="button"
          // Returns nothing: a test's press would wait for an owner that waits for the sheet.
          onPress={() => {
            onClose?.();
          }}
          style={closeView}
        >
          <SvgView
            style={closeIcon}
            svg={<icons.IconClose fill={closeIconColor} />}
            testID={automationIDs.dialogCloseIcon}
          />
        </TouchableOpacity>
      )}
      {children}
      {withSupport && (
        <View style={[styles.support, {paddingBottom}]}>
          <Text style={styles.supportTitle} testID={automationIDs.dialogSupportTitle}>
            still_issues
          </Text>
          <Text
            accessibilityRole="link"
            onPress={onSecondaryCta}
            style={styles.supportLink}
            testID={automationIDs.dialogSupportButton}
          >
            contact_velmo_support
          </Text>
        </View>
      )}
    </>
  );

  return scrollable ? (
    <>
      <ScrollView bounces={false} keyboardShouldPersistTaps="handled" style={styles.scroll}>
        <View style={panel}>{content}</View>
        {!isFootFixed && ways}
      </ScrollView>
      {isFootFixed && ways}
    </>
  ) : (
    <View style={[panel, styles.shrinking]}>{content}</View>
  );
}

const styles = StyleSheet.create({
  // As high as its content, so that it stands at the foot of a page.
  scroll: {flexGrow: 0},
  // Leaves the room to the list inside.
  shrinking: {flexShrink: 1},
  panel: {alignItems: 'center', backgroundColor: colors.white},
  foot: {backgroundColor: colors.white},
  ways: {gap: 8, paddingTop: 16, paddingHorizontal: 24},
  close: {alignSelf: 'flex-end', padding: 16},
  support: {
    alignItems: 'center',
    alignSelf: 'stretch',
    gap: 4,
    marginTop: 16,
    paddingTop: 20,
    paddingHorizontal: 24,
    backgroundColor: colors.grey_shade1,
  },
  supportTitle: {...typography.body_medium.DarkGreyMedium, textAlign: 'center'},
  supportLink: {...smallLink, paddingVertical: 4, textAlign: 'center'},
});
