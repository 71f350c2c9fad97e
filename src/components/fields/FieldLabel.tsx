import {FormLabel} from '@/components/atoms/FormLabel';

/** The label above a form field, stronger while the field has the focus or an error. */
export const FieldLabel = (label: string | null, isFocused: boolean, error?: string | null) => (
  <FormLabel isFocused={isFocused || !!error} label={label} />
);
