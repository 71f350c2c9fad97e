import {type Ref, useEffect, useImperativeHandle, useMemo, useRef} from 'react';
import {
  type ColorValue,
  type StyleProp,
  StyleSheet,
  TextInput,
  type TextInputInstance,
  type TextInputProps,
  type TextStyle,
  TouchableOpacity,
  View,
  type ViewStyle,
} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {SvgIcon} from '@/components/icons/SvgIcon';
import {exists, type TranslationOptions} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {keepCaret} from '@/platform/caret';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {calcHeight} from '@/utils/sizeUtils';
import {testId} from '@/utils/testId';

/** Test identifiers of a form field's parts. */
export interface IAccessibility {
  input?: string;
  error?: string;
}

export interface TextFieldProps extends Omit<TextInputProps, 'style'> {
  ref?: Ref<TextInputInstance>;
  /** Test identifier of the input. `aria-label` is what a screen reader calls it. */
  accessibilityLabel?: string;
  /** Names of the icons before and after the text. */
  leading?: string;
  leadingColor?: ColorValue;
  trailing?: string;
  trailingColor?: ColorValue;
  /** What a screen reader calls the trailing icon. Without a name the icon is a part of the field. */
  trailingLabel?: string;
  onTrailingPress?: () => void;
  isFocused?: boolean;
  style?: StyleProp<TextStyle>;
  containerStyle?: StyleProp<ViewStyle>;
  /** A catalogue key, unless `isNotTranslated` is set, or the text itself. */
  placeholder?: string;
  isNotTranslated?: boolean;
  options?: TranslationOptions;
}

/** What the fields built on `TextField` pass on to it. */
export type OmitTextFieldProps = Omit<TextFieldProps, 'accessibilityLabel' | 'style'>;

/** A line of text to fill in, in its box. */
export function TextField({
  ref,
  accessibilityLabel,
  'aria-label': label,
  leading,
  leadingColor,
  trailing,
  trailingColor,
  trailingLabel,
  onTrailingPress,
  isFocused = false,
  style,
  containerStyle,
  placeholder,
  isNotTranslated = false,
  options,
  autoCapitalize = 'none',
  ...inputProps
}: TextFieldProps) {
  const {t} = useTranslation();
  const isHidden = inputProps.secureTextEntry && !!inputProps.value;
  const input = useRef<TextInputInstance>(null);
  useImperativeHandle<TextInputInstance | null, TextInputInstance | null>(ref, () => input.current);
  useEffect(() => (input.current ? keepCaret(input.current) : undefined), []);

  const leadingIcon = useMemo(
    () => leading && <SvgView svg={<SvgIcon fill={leadingColor} name={leading} />} />,
    [leading, leadingColor],
  );
  const trailingIcon = useMemo(
    () =>
      trailing && (
        <TouchableOpacity
          {...(trailingLabel
            ? {accessibilityLabel: trailingLabel, accessibilityRole: 'button'}
            : {accessible: false, focusable: false})}
          hitSlop={12}
          onPress={onTrailingPress}
        >
          <SvgIcon fill={isFocused ? colors.dark_text : trailingColor} name={trailing} />
        </TouchableOpacity>
      ),
    [trailing, trailingColor, trailingLabel, isFocused, onTrailingPress],
  );

  return (
    <View accessible={false} style={[styles.box, isFocused && styles.focused, containerStyle]}>
      {leadingIcon}
      <TextInput
        ref={input}
        accessibilityLabel={label}
        {...testId(accessibilityLabel)}
        accessible
        autoCapitalize={autoCapitalize}
        autoCorrect={false}
        placeholder={
          placeholder && !isNotTranslated && exists(placeholder)
            ? t(placeholder, options)
            : placeholder
        }
        placeholderTextColor={colors.slate_grey_bg}
        selectionColor={colors.primary}
        style={[styles.input, style, isHidden && styles.hidden]}
        {...inputProps}
      />
      {trailingIcon}
    </View>
  );
}

const styles = StyleSheet.create({
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: calcHeight(52),
    paddingHorizontal: 14,
    borderWidth: 1,
    borderColor: colors.grey,
    borderRadius: 10,
    backgroundColor: colors.light_grey2,
  },
  // The padding shrinks by what the border grows, so that the text doesn't move.
  focused: {borderWidth: 2, borderColor: colors.primary, paddingHorizontal: 13},
  input: {
    ...typography.body_medium.GreyMedium,
    flex: 1,
    alignSelf: 'stretch',
    // Inputs keep an inner margin of their own on Android, and can't shrink in a browser.
    padding: 0,
    minWidth: 0,
    // The box shows the focus, not the browser.
    outlineStyle: 'solid',
    outlineWidth: 0,
    textAlign: 'left',
  },
  // In the brand's font the dots of a hidden password are hard to see.
  hidden: {fontFamily: 'System', letterSpacing: 2},
});
