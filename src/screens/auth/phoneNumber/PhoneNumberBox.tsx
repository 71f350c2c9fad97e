import {type Ref, useEffect, useImperativeHandle, useRef} from 'react';
import {
  Pressable,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  View,
} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {useTranslation} from '@/i18n/useTranslation';
import {keepCaret} from '@/platform/caret';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

interface PhoneNumberBoxProps
  extends Pick<
    TextInputProps,
    'value' | 'onChangeText' | 'onFocus' | 'onBlur' | 'onSubmitEditing'
  > {
  ref?: Ref<TextInputInstance>;
  isFocused: boolean;
  isInvalid: boolean;
}

/** The number's half of the box for country and number. */
export function PhoneNumberBox({
  ref,
  isFocused,
  isInvalid,
  value = '',
  ...inputProps
}: PhoneNumberBoxProps) {
  const {t} = useTranslation();
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(ref, () => input.current);
  useEffect(() => (input.current ? keepCaret(input.current) : undefined), []);

  return (
    <Pressable
      accessible={false}
      // The input itself is only as high as its line.
      onPress={() => input.current?.focus()}
      style={[styles.box, isFocused && styles.focused, isInvalid && styles.invalid]}
      tabIndex={-1}
    >
      <View style={styles.column}>
        <Text style={styles.caption} testID={automationIDs.phoneNumberLabel}>
          phone_number
        </Text>
        <TextInput
          ref={input}
          {...testId(automationIDs.phoneNumberInput)}
          accessible
          aria-label={t('phone_number')}
          autoComplete="tel"
          keyboardType="number-pad"
          // iPhones refuse to delete anything from a text that is longer than its limit.
          maxLength={Math.max(value.length, value.replace(/[()\s-]/g, '').length > 14 ? 15 : 20)}
          returnKeyType="done"
          selectionColor={colors.primary}
          style={styles.input}
          value={value}
          {...inputProps}
        />
      </View>
      {isInvalid && (
        <View testID={automationIDs.phoneNumberInvalidIcon}>
          <icons.IconAlertCircle />
        </View>
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    // Covers the group's own border, so that an error colours all four sides.
    margin: -1,
    marginTop: 0,
    paddingVertical: 8,
    paddingHorizontal: 16,
    borderWidth: 1,
    borderColor: colors.grey,
    borderBottomLeftRadius: 16,
    borderBottomRightRadius: 16,
  },
  focused: {borderColor: colors.primary},
  invalid: {borderColor: colors.wrong},
  column: {flex: 1},
  caption: typography.caption.GreyMedium,
  input: {
    ...typography.body_large.DarkRegular,
    minWidth: 0,
    padding: 0,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
