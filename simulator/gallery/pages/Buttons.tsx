/*
 * Shows the app's buttons in their looks and states, side by side. Most samples come from lists:
 * modes and states for Button, the app's own ButtonTypes for ActionButton, and pairs of enabled
 * and disabled. So a type added to ButtonTypes appears here by itself, while a new mode of Button
 * has to be added to the list below. Presses lead nowhere, which leaves only a button's own
 * response to be seen.
 */
import {StyleSheet, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {Pressable} from '@/components/atoms/Pressable';
import {ActionButton} from '@/components/common/ActionButton';
import {ButtonTypes} from '@/components/common/actionButtonLooks';
import {LinkButton} from '@/components/common/LinkButton';
import {Text} from '@/components/common/Text';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {icons} from '@/components/icons/icons';
import {Button} from '@/components/molecules/Button';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';

/**
 * Each mode is drawn in each state below, which makes 3 times 4, or 12 buttons.
 */
const modes = ['primary', 'secondary', 'text'] as const;
/**
 * Shared by Button and ActionButton. VexaActionButton gets one of its own further down, with a
 * title in plain words.
 */
const loading = {status: true, title: 'refreshing'};
/**
 * Each entry holds the props that bring a Button into that state. They are spread last, so they
 * win over props given before them. The names also make up the sample's heading, as in "Button
 * primary: idle, pressed, disabled, loading", so a new entry shows up in both places. The pressed
 * look comes from `focused`, which holds it still without a finger.
 */
const buttonStates = {
  idle: {},
  pressed: {focused: true},
  disabled: {disabled: true},
  loading: {loading},
};
const doNothing = () => {};

/**
 * Button and Text get isNotTranslated where their words are written out here; keys such as
 * try_again go without it. Types of ActionButton whose name starts with "Error" get a dark text
 * from this page. For the others, such as FixWithIcon, the expression gives false, which counts as
 * no style. VexaActionButton has its states listed in place, because it shows one with a drawing
 * and none that is pressed.
 */
export default function Buttons() {
  return (
    <>
      {modes.map(mode => (
        <Sample key={mode} name={`Button ${mode}: ${Object.keys(buttonStates).join(', ')}`}>
          <View style={styles.column}>
            {Object.entries(buttonStates).map(([name, state]) => (
              <Button key={name} mode={mode} onPress={doNothing} {...state}>
                try_again
              </Button>
            ))}
          </View>
        </Sample>
      ))}
      <Sample name="Button in its owner's colours, with elements around a long title">
        <Button
          customButtonColor={colors.purple}
          isNotTranslated
          leading={<Loader darkMode />}
          onPress={doNothing}
          trailing={<icons.IconArrowRight color={colors.white} />}
        >
          A long title that needs more than one line
        </Button>
      </Sample>
      {Object.values(ButtonTypes).map(type => (
        <Sample key={type} name={`ActionButton ${type}: idle, disabled`}>
          <View style={styles.row}>
            {[false, true].map(disabled => (
              <ActionButton
                btnTextStyle={type.startsWith('Error') && {color: colors.dark_text}}
                disabled={disabled}
                key={String(disabled)}
                onPress={doNothing}
                type={type}
              >
                try_again
              </ActionButton>
            ))}
          </View>
        </Sample>
      ))}
      <Sample name="ActionButton with an icon, and loading">
        <View style={styles.row}>
          <ActionButton
            icon={<icons.IconPlay />}
            onPress={doNothing}
            styleIcon={{marginRight: 8}}
            type="FixWithIcon"
          >
            resume
          </ActionButton>
          <ActionButton loading={loading} onPress={doNothing} type="FixWithIcon" />
        </View>
      </Sample>
      <Sample name="LinkButton, and with everything disabled">
        <View style={styles.column}>
          {[false, true].map(isDisabled => (
            <LinkButton
              buttonAction={doNothing}
              buttonTitle="try_again"
              buttonType="StretchNoIcon"
              isButtonDisabled={isDisabled}
              isLinkDisabled={isDisabled}
              key={String(isDisabled)}
              linkAction={doNothing}
              linkTitle="contact_support"
            />
          ))}
        </View>
      </Sample>
      <Sample name="VexaActionButton: idle, with a drawing, disabled, loading">
        <View style={styles.column}>
          {Object.entries({
            idle: {},
            drawing: {svg: <icons.IconHelp />},
            disabled: {disabled: true},
            loading: {loading: {status: true, title: 'Loading'}},
          }).map(([name, state]) => (
            <VexaActionButton
              buttonContainerStyle={{backgroundColor: colors.light_grey2}}
              buttonText="Check my position"
              buttonTextStyle={typography.body_large.BlueSemiBold}
              key={name}
              onPress={doNothing}
              {...state}
            />
          ))}
        </View>
      </Sample>
      <Sample name="Pressable">
        <Pressable onPress={doNothing}>
          <Text isNotTranslated>Fades under the finger</Text>
        </Pressable>
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  column: {gap: 8},
  row: {flexDirection: 'row', flexWrap: 'wrap', gap: 8},
});
