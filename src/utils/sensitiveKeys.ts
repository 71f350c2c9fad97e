/** Keys of personal data by kind. A key matches whole, in camelCase and in snake_case. */
export const SENSITIVE_KEYS = {
  names: ['first_name', 'last_name', 'firstName', 'lastName', 'name', 'fullName', 'full_name'],
  emails: ['email', 'email_visible', 'emailVisible', 'userEmail', 'user_email'],
  phones: ['phone', 'phoneNumber', 'phone_number', 'mobile', 'mobileNumber', 'mobile_number'],
  health_date: ['dt_bd', 'dtBd', 'dob', 'dateOfBirth', 'date_of_birth', 'birthdate'],
  health_gender: ['gender', 'sex'],
  health_metrics: ['height', 'weight', 'bmi', 'blood_pressure', 'bloodPressure'],
  address: ['address', 'street', 'city', 'zip', 'zipcode', 'zip_code', 'postal_code', 'postalCode'],
  passwords: ['password', 'newPassword', 'confirmPassword', 'currentPassword'],
} as const;

export type SensitiveKind = keyof typeof SENSITIVE_KEYS;
