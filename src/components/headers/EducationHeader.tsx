import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {Text} from '@/components/common/Text';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface EducationHeaderProps {
  /** Shown as it is. */
  title?: string;
  /** The close button. */
  onSubmit: () => void;
  style?: StyleProp<ViewStyle>;
}

/** Stands over a video. */
export const EducationHeader = ({title, onSubmit, style}: EducationHeaderProps) => (
  <View style={[styles.row, style]}>
    <IconButton mode={IconButtonModes.close} onPress={onSubmit} style={styles.close} />
    <Text accessibilityRole="header" isNotTranslated numberOfLines={1} style={styles.title}>
      {title}
    </Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    height: 32,
    paddingHorizontal: 64,
  },
  // The cross is dark and would not be seen on a dark video.
  close: {position: 'absolute', left: 24, borderRadius: 16, backgroundColor: colors.white},
  title: typography.body_medium.WhiteSemiBold,
});
