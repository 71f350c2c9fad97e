import {observer} from 'mobx-react-lite';
import type {Ref} from 'react';
import {StyleSheet, type TextInputInstance} from 'react-native';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {TextField} from './TextField';
import type {TextFieldModel} from './TextFieldModel';

interface SearchTextFieldProps {
  ref?: Ref<TextInputInstance>;
  field: TextFieldModel;
  /** Gets the text at each change. */
  onSearch?: (text: string) => void;
}

export const SearchTextField = observer(function SearchTextField({
  ref,
  field,
  onSearch,
}: SearchTextFieldProps) {
  const {t} = useTranslation();
  return (
    <TextField
      ref={ref}
      aria-label={t('search')}
      containerStyle={styles.box}
      isFocused={field.isFocused}
      leading="SearchIcon"
      leadingColor={colors.slate_grey}
      onBlur={field.clearFocus}
      onChangeText={text => {
        field.setValue(text);
        onSearch?.(text);
      }}
      onFocus={field.setFocus}
      placeholder="search"
      returnKeyType="search"
      value={field.value ?? ''}
    />
  );
});

const styles = StyleSheet.create({
  box: {backgroundColor: colors.white},
});
