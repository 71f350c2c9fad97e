import {type Ref, useRef, useState} from 'react';
import {
  type GestureResponderEvent,
  Keyboard,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  View,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {automationIDs} from '@/constants/automationIDs';
import {useTranslation} from '@/i18n/useTranslation';
import {phone} from '@/platform/phone';
import {colors} from '@/theme/colors';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {calcWidth} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';

export const CODE_LENGTH = 4;
const CELL_WIDTH = calcWidth(72);
const GAP = calcWidth(10);

interface CodeInputProps {
  ref?: Ref<TextInputInstance>;
  value: string;
  onChange: (digits: string) => void;
  onFocus: () => void;
  /** Whether the server accepted the code; undefined before its answer. */
  isCorrect?: boolean;
}

/** One cell for each digit, with a single invisible input over all of them. */
export function CodeInput({ref, value, onChange, onFocus, isCorrect}: CodeInputProps) {
  const {t} = useTranslation();
  const [isFocused, setIsFocused] = useState(false);
  /** The code that was refused last. */
  const wrongCode = useRef('');

  /** A tap on a digit clears it and those behind it. */
  const clearFromTouch = ({nativeEvent}: GestureResponderEvent) => {
    const touched = Math.floor(nativeEvent.locationX / (CELL_WIDTH + GAP));
    if (touched < value.length) {
      onChange(value.slice(0, touched));
    }
    // The input has to get the touch as well.
    return false;
  };

  const changeText = (text: string) => {
    const digits = text.replace(/\D/g, '');
    if (isCorrect === false && value.length === CODE_LENGTH) {
      wrongCode.current = value;
    }
    if (!digits.startsWith(wrongCode.current)) {
      wrongCode.current = '';
    }
    // After a wrong code, a fifth digit starts a new one, and fast typists add others before the input has
    // let go of the old code. A whole code that is pasted replaces what was begun.
    const isPastedBehind = digits.startsWith(value) && digits.length >= value.length + CODE_LENGTH;
    const old = wrongCode.current || (isPastedBehind ? value : '');
    onChange(digits.slice(old.length, old.length + CODE_LENGTH));
  };

  return (
    <View
      {...testId(automationIDs.passcodeCheckerContainer)}
      accessible={false}
      onStartShouldSetResponderCapture={clearFromTouch}
      style={styles.row}
    >
      {Array.from({length: CODE_LENGTH}, (_, index) => {
        const isNext = isFocused && index === value.length;
        return (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: a cell is its place
            key={index}
            aria-hidden
            style={[
              styles.cell,
              isNext && styles.focused,
              isCorrect !== undefined && styles.judged,
              isCorrect === true && styles.accepted,
              isCorrect === false && styles.rejected,
            ]}
          >
            {isNext ? (
              <View style={styles.cursor} />
            ) : (
              <Text
                isNotTranslated
                isPII
                maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
                style={styles.digit}
                testID={`${automationIDs.passcodeChecker}_${index}`}
              >
                {value[index] ?? ''}
              </Text>
            )}
          </View>
        );
      })}
      <TextInput
        ref={ref}
        accessibilityLabel={t('verification_code_title')}
        autoComplete={phone.os === 'android' ? 'sms-otp' : 'one-time-code'}
        autoFocus
        // Android offers to paste only where it shows a caret. This one can't be seen anyway.
        caretHidden={phone.os === 'ios'}
        selectionHandleColor="transparent"
        inputMode="numeric"
        onBlur={() => setIsFocused(false)}
        onChangeText={changeText}
        onFocus={() => {
          setIsFocused(true);
          onFocus();
        }}
        onSubmitEditing={Keyboard.dismiss}
        returnKeyType="done"
        style={styles.input}
        value={value}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignSelf: 'flex-start', gap: GAP},
  cell: {
    width: CELL_WIDTH,
    height: calcWidth(70),
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: 16,
    borderColor: colors.grey,
    backgroundColor: colors.light_grey2,
  },
  focused: {borderColor: colors.dark_text},
  judged: {backgroundColor: colors.white},
  accepted: {borderColor: colors.activeIndicatorFg},
  rejected: {borderColor: colors.wrong},
  digit: {...typography.h4.DarkMedium, textAlign: 'center'},
  cursor: {width: 2, height: 34, borderRadius: 1, backgroundColor: colors.primary},
  // Almost transparent: iOS leaves out wholly transparent inputs when it offers a code.
  input: {
    ...StyleSheet.absoluteFill,
    opacity: 0.02,
    fontSize: 1,
    color: 'transparent',
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
