import {StyleSheet} from 'react-native';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** The way on for whoever has to wait; at the bottom of a column. */
export const ExitButton = ({onPress}: {onPress: () => void}) => (
  <VexaActionButton
    buttonContainerStyle={styles.button}
    buttonText="Exit"
    buttonTextStyle={typography.body_large.WhiteSemiBold}
    onPress={onPress}
  />
);

const styles = StyleSheet.create({
  button: {
    minWidth: 200,
    marginTop: 'auto',
    marginBottom: 48,
    backgroundColor: colors.primary,
  },
});
