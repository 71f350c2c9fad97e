/** English texts that Orvello adds to the common ones, or words differently. */
export const en = {
  // Landing and account creation
  create_account: 'Create account',
  log_in: 'Log in',
  dont_have_orvello: 'Don’t have an ORVELLO?',
  order_here: 'Order here',
  signup_header: 'Signup header',
  already_have_an_account: 'Already have an account',
  by_tapping_create_account:
    'By tapping “Create account” I agree to the {{privacy_policy}} and {{terms_of_use}}, and acknowledge that I will receive an authentication code via SMS at the phone number above to protect my identity.',
  account_already_exists_title: 'An account with this telephone/email already exists.',
  account_already_exists_sub_title: 'Account already exists sub title',
  // Form labels
  'label.firstname': 'First name',
  'label.lastname': 'Last name',
  'label.country': 'Country',
  'label.phone': 'Phone number',
  'label.email': 'Email',
  'label.password': 'Password',
  'label.new_password': 'New password',
  'label.email_phone': 'Email or phone',

  // Form placeholders
  'placeholder.firstname': 'Firstname',
  'placeholder.lastname': 'Lastname',
  'placeholder.country': '+1',
  'placeholder.phone': 'Phone',
  'placeholder.email': 'Email',
  'placeholder.password': 'Password',
  'placeholder.email_phone': 'Email phone',

  // Form validation messages
  'validation.required': 'This field is required',
  'validation.firstname.required': 'First name is required',
  'validation.lastname.required': 'Last name is required',
  'validation.phone.required': 'Phone is required',
  'validation.phone.invalid': 'Invalid mobile number',
  'validation.email.required': 'Email is required',
  'validation.email.invalid': 'Invalid email address',
  'validation.password.required': 'Password is required',
  'validation.password.generic': 'Min 8 characters, include (ABC, abc, 123, @#$)',
  'validation.password.min': 'Password should be 8 characters or more',
  'validation.password.max': 'Password length must be between 8 and 26 characters',
  'validation.password.lowercase': 'At least 1 lowercase character is required',
  'validation.password.uppercase': 'At least 1 uppercase character is required',
  'validation.password.numeric': 'At least 1 numeric digit is required',
  'validation.password.special': 'At least 1 special character is required',

  // Log-in, password and verification
  login_header: 'Login header',
  use_your_email_or_phone: 'Use your email or phone',
  enter_your_password: 'Enter your password',
  forgot_password: 'Forgot password',
  forgot_password_header: 'Forgot password header',
  check_your_email: 'Check your email',
  emailed_instructions: 'We emailed to {{email}}\ninstructions on how to reset your \npassword.',
  didnt_get_email: 'Didn’t get an email?\n Check your spam, or {{resend}}',
  take_me_to_inbox: 'Take me to inbox',
  back_to_login: 'Back to login',
  enter_verification_code: 'Enter verification code',
  resend_it: 'resend it',
  customer_support: 'Customer support',
  verification_code_email_description: 'Enter the code sent via email to:{{email}} ',
  typo: 'Typo?',
  verification_code_description:
    'Enter the code sent via email {{email}}or text message to: {{phone}}.',
  verification_was_sent_subtitle: 'Please check your text or email messages and type the code',
  change_password_header: 'Change password header',
  change_password: 'Change password',
  change_my_password: 'Change my password',
  password_changed_successfully: 'Your password was changed successfully',
  security_verification_header: 'Security verification header',
  security_verification: 'Security verification',

  // Customer support contact
  contact_customer_support_description: 'Contact customer support Toll free\nin the U.S:',
  contact_customer_support_formatted_number: 'Contact customer support formatted number',
  contact_customer_support_number: 'Contact customer support number',
  contact_customer_support_timings: 'Mon - Fri  |   9:00 AM - 9:00 PM EST',
  contact_velmo_support: 'Contact Orvello Support',

  // Statistics
  daily_average_text: 'Daily average text',
};
