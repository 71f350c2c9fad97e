import type {AutoCapitalize, KeyboardTypeOptions} from 'react-native';

export const FieldTypes = {
  firstName: 'first_name',
  lastName: 'last_name',
  country: 'country',
  phone: 'phone',
  email: 'email',
  password: 'password',
  emailOrPhone: 'emailorphone',
  step: 'step',
} as const;
export type FieldType = (typeof FieldTypes)[keyof typeof FieldTypes];

interface FieldLook {
  keyboardType?: KeyboardTypeOptions;
  /** Names of icons before and after the text. */
  leading?: string;
  trailing?: string;
  autoCapitalize?: AutoCapitalize;
}

/** How the field types differ from a plain text field. */
export const fieldLooks: Readonly<Partial<Record<FieldType, FieldLook>>> = {
  [FieldTypes.firstName]: {leading: 'UserOutline', autoCapitalize: 'words'},
  [FieldTypes.lastName]: {autoCapitalize: 'words'},
  [FieldTypes.country]: {trailing: 'ChevronDownIcon'},
  [FieldTypes.phone]: {keyboardType: 'number-pad', leading: 'PhoneCallOutlineIcon'},
  [FieldTypes.email]: {keyboardType: 'email-address', leading: 'MailOutlineIcon'},
};
