import {StyleSheet} from 'react-native';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

/** Of sheets that offer clocks. */
export const pickerStyles = StyleSheet.create({
  title: {
    ...typography.subtitle.DarkSemiBold,
    // Takes back the room of the close cross, which is transparent here.
    marginTop: -16,
    marginHorizontal: 24,
    textAlign: 'center',
  },
  tile: {
    alignItems: 'center',
    gap: 4,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: colors.transparent,
    borderRadius: 12,
  },
  clock: {height: 56},
});
