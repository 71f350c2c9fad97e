/*
 * Shows a sheet with one clock for each delay that the sensor knows, and writes the picked one to
 * the device. The selected tile follows the delay in the device's settings rather than the tap, so
 * it moves when that value changes. After a tap the choices are locked and the sheet closes a
 * second later. useDelayDialog joins the sheet to its visibility for a screen, which has to render
 * the returned dialog itself.
 */
import {observer} from 'mobx-react-lite';
import {useEffect, useState} from 'react';
import {Animated, StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents, AnalyticScreens} from '@/constants/brandAnalytics';
import {TavoDelay} from '@/device/sensorCodes';
import type {TavoDevice} from '@/device/TavoDevice';
import {useGlide} from '@/hooks/useGlide';
import {useLater} from '@/hooks/useLater';
import {Analytics} from '@/services/analytics/Analytics';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {isAutomationBuild, testId} from '@/utils/testId';
import {unawaited} from '@/utils/unawaited';
import {DelayClock} from './DelayClock';
import {DelayMode, getValue} from './DelayMode';
import {pickerStyles} from './pickerStyles';

/** Seconds. */
const DELAYS = Object.values(TavoDelay).filter(delay => typeof delay === 'number');

/** ms. Long enough to see the choice arrive in the sensor. */
const CLOSE_DELAY = 1000;
/**
 * In ms, and well below CLOSE_DELAY, so the chosen tile can finish growing before the sheet closes
 * if the setting changes soon enough.
 */
const GROW_DURATION = 300;
/**
 * Applied as a transform, which leaves the layout alone: the clock of 56 looks about 66 high, and
 * the other tiles stay in place.
 */
const SELECTED_SCALE = 1.18;

interface DelayClockDialogProps extends SheetControl {
  tavoDevice: TavoDevice | undefined;
  onClose: () => void;
}

/** Lets the user choose how long a slouch may last before the sensor vibrates. */
export const DelayClockDialog = observer(function DelayClockDialog({
  tavoDevice,
  onClose,
  ...sheet
}: DelayClockDialogProps) {
  // Read from sheet instead of being taken out of the props above, because the Modal needs it too.
  const {isVisible} = sheet;
  // Undefined without a device or its freeStyle settings; no tile is then selected.
  const current = tavoDevice?.settings.freeStyle?.delay;
  // Locks all the choices after a tap, so that a second one cannot send another delay or start
  // another timer before the sheet closes.
  const [hasChosen, setHasChosen] = useState(false);
  const later = useLater();

  // biome-ignore lint/correctness/useExhaustiveDependencies: the choice is free again each time that the sheet comes or goes
  useEffect(() => setHasChosen(false), [isVisible]);

  // Sends the delay without waiting for it. The lock and the timer start at once, so the sheet
  // closes after CLOSE_DELAY whether or not the device has answered by then.
  const choose = (delay: number) => {
    unawaited('Setting the delay', tavoDevice?.settings.setDelay(delay));
    void Analytics.sendEvent(AnalyticEvents.posture_delay_set, {
      screenName: AnalyticScreens.Posture,
      delay,
    });
    setHasChosen(true);
    later(CLOSE_DELAY, onClose);
  };

  return (
    <Modal {...sheet} displayName="DelayClockDialog" onClose={onClose}>
      <Dialog closeIconColor={colors.transparent} onClose={onClose}>
        <Text
          accessibilityRole="header"
          style={pickerStyles.title}
          testID={automationIDs.delayDialogTitle}
        >
          vibration_delay_time
        </Text>
        <View accessibilityRole="radiogroup" style={styles.choices}>
          {DELAYS.map(delay => (
            <Choice
              delay={delay}
              isDisabled={hasChosen}
              isSelected={delay === current}
              key={delay}
              onPress={() => choose(delay)}
            />
          ))}
        </View>
      </Dialog>
    </Modal>
  );
});

interface ChoiceProps {
  delay: number;
  isSelected: boolean;
  isDisabled: boolean;
  onPress: () => void;
}

/**
 * One radio button with its clock and label. It keeps no selection of its own; isSelected decides
 * its scale, its mode and the raised tile.
 */
function Choice({delay, isSelected, isDisabled, onPress}: ChoiceProps) {
  // Starting from 1 lets the tile that is already selected grow when it first appears, instead of
  // standing there at full size.
  const scale = useGlide(isSelected ? SELECTED_SCALE : 1, {from: 1, duration: GROW_DURATION});

  const mode = isSelected ? DelayMode.DIALOG_SELECTED : DelayMode.DIALOG_ICON;
  // A pair such as 'caption' and 'DarkGreySemiBold', used as the two keys into typography.
  const [size, style] = getValue('textStyle', mode);
  const label = `${delay} sec`;
  return (
    <TouchableOpacity
      accessibilityLabel={label}
      accessibilityRole="radio"
      aria-checked={isSelected}
      aria-disabled={isDisabled}
      // Test automation puts an identifier in place of the label. Screen readers would say it twice.
      accessibilityValue={isAutomationBuild() ? {text: label} : undefined}
      disabled={isDisabled}
      onPress={onPress}
      style={styles.choice}
      {...testId(automationIDs.delayClockSvg)}
    >
      <Animated.View
        style={[pickerStyles.tile, isSelected && styles.selectedTile, {transform: [{scale}]}]}
      >
        <View style={pickerStyles.clock}>
          <DelayClock content={delay} mode={mode} />
        </View>
        <Text
          isNotTranslated
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={typography[size][style]}
          testID={automationIDs.delayClockDialogText}
        >
          {label}
        </Text>
      </Animated.View>
    </TouchableOpacity>
  );
}

/** The sheet of a screen, for its current sensor. */
export function useDelayDialog(tavoDevice: TavoDevice | undefined) {
  // The sheet's properties go to the dialog, while the screen gets toggle to open it.
  const {isVisible, sheet, toggle} = useDialog();
  const dialog = (
    <DelayClockDialog {...sheet} onClose={() => toggle(false)} tavoDevice={tavoDevice} />
  );
  return {isModalVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  choices: {
    flexDirection: 'row',
    alignSelf: 'stretch',
    gap: 8,
    marginTop: 24,
    marginBottom: 16,
    paddingHorizontal: 20,
  },
  choice: {flex: 1},
  selectedTile: {
    backgroundColor: colors.white,
    borderColor: colors.grey,
    elevation: 4,
    shadowColor: colors.dark_text,
    shadowOffset: {width: 0, height: 2},
    shadowOpacity: 0.15,
    shadowRadius: 6,
  },
});
