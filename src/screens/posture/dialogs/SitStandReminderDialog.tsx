/*
 * Shows a sheet of clocks with the reminder times in minutes and passes the picked one on. The
 * settings hold a list of thresholds, but this sheet offers a single choice, so it has to turn the
 * list into one selected value and a pick back into a list. The hook does the second part: it
 * hands the changed settings to onChange and closes the sheet. Nothing is stored here, so the
 * owner must pass the new settings back for the selection to move.
 */
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {
  DEFAULT_STANDUP_REMINDER_MINUTES,
  STANDUP_REMINDER_MINUTES,
} from '@/constants/sitStandConstants';
import type {SitStandSettings} from '@/stores/sitStand/SitStandEngine';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {DelayClock} from './DelayClock';
import {DelayMode} from './DelayMode';
import {pickerStyles} from './pickerStyles';

interface SitStandReminderDialogProps extends SheetControl {
  onClose: () => void;
  settings: SitStandSettings;
  /**
   * Gets the bare number of minutes; the hook's pick wraps it into the settings.
   */
  onPickMinutes: (minutes: number) => void;
}

/** Lets the user choose after how long a sit the app reminds them to stand up. */
export function SitStandReminderDialog({
  onClose,
  settings: {reminderThresholds},
  onPickMinutes,
  ...sheet
}: SitStandReminderDialogProps) {
  // Separates the first threshold from the rest, to find out whether there is exactly one.
  const [only, ...others] = reminderThresholds;
  // Only a list of exactly one counts as the user's choice: [30] selects 30, while [] and [30, 60]
  // both select the default. A single value that is not among STANDUP_REMINDER_MINUTES leaves
  // every tile unselected.
  const selected =
    only === undefined || others.length > 0 ? DEFAULT_STANDUP_REMINDER_MINUTES : only;
  return (
    <Modal {...sheet} displayName="SitStandReminderDialog" onClose={onClose} topBorderRadius={24}>
      <Dialog closeIconColor={colors.transparent} onClose={onClose}>
        <Text accessibilityRole="header" isNotTranslated style={pickerStyles.title}>
          Remind to move every-
        </Text>
        <View accessibilityRole="radiogroup" style={styles.choices}>
          {STANDUP_REMINDER_MINUTES.map(minutes => {
            // Decides the clock's mode, the tile's style, the label's style and the state told to
            // screen readers, so these cannot disagree.
            const isSelected = minutes === selected;
            return (
              <TouchableOpacity
                accessibilityLabel={`${minutes} minutes`}
                accessibilityRole="radio"
                aria-checked={isSelected}
                key={minutes}
                onPress={() => onPickMinutes(minutes)}
                style={[pickerStyles.tile, styles.choice, isSelected && styles.selected]}
              >
                <View style={pickerStyles.clock}>
                  <DelayClock
                    content={minutes}
                    mode={isSelected ? DelayMode.DIALOG_SELECTED : DelayMode.DIALOG_ICON}
                  />
                </View>
                <Text
                  isNotTranslated
                  maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
                  style={isSelected ? styles.selectedLabel : styles.label}
                >
                  {`${minutes} min`}
                </Text>
              </TouchableOpacity>
            );
          })}
        </View>
      </Dialog>
    </Modal>
  );
}

/** The sheet of a screen. `onChange` gets the settings with the minutes that the user has picked. */
export function useSitStandReminderDialog(
  settings: SitStandSettings,
  onChange: (settings: SitStandSettings) => void,
) {
  const {isVisible, sheet, toggle} = useDialog();
  // Replaces the whole list, so several earlier thresholds become one: picking 45 turns [30, 60]
  // into [45]. The spread makes a new object and leaves the caller's settings unchanged. Unlike
  // the delay sheet, this one closes at once.
  const pick = (minutes: number) => {
    onChange({...settings, reminderThresholds: [minutes]});
    toggle(false);
  };
  const dialog = (
    <SitStandReminderDialog
      {...sheet}
      onClose={() => toggle(false)}
      onPickMinutes={pick}
      settings={settings}
    />
  );
  // The screen must render dialog for the sheet to appear; toggleDialog opens and closes it.
  return {isModalVisible: isVisible, toggleDialog: toggle, dialog};
}

/**
 * The tiles have a fixed width and may wrap, so a narrow screen puts some of them on a second row
 * instead of squeezing them.
 */
const styles = StyleSheet.create({
  choices: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'center',
    gap: 4,
    marginTop: 24,
    marginBottom: 16,
  },
  choice: {width: 76},
  selected: {
    borderColor: colors.athens_grey,
    backgroundColor: colors.white,
    elevation: 2,
    shadowColor: colors.dark_text,
    shadowOffset: {width: 0, height: 2},
    shadowOpacity: 0.1,
    shadowRadius: 4,
  },
  label: {...typography.caption.GreySemiBold, lineHeight: 20},
  selectedLabel: {...typography.body_medium.DarkSemiBold, color: colors.stats.chart_positive},
});
