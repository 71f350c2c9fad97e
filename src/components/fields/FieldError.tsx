import {FormError} from '@/components/atoms/FormError';
import type {IAccessibility} from './TextField';

/** The error line below a form field. */
export const FieldError = (
  error: string | null,
  accessibilityLabel?: IAccessibility,
  isGrey = false,
) => (
  <FormError accessibilityLabel={accessibilityLabel?.error} error={error} isGreyError={isGrey} />
);
