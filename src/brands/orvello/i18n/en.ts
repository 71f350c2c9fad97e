/** English texts that Orvello adds to the common ones, or words differently. */
export const en = {
  // Landing and account creation
  create_account: 'Create account',
  log_in: 'Log in',
  dont_have_orvello: 'Don’t have an ORVELLO?',
  order_here: 'Order here',
  signup_header: 'Sign up',
  already_have_an_account: 'Already have an account?',
  by_tapping_create_account:
    'By tapping “Create account” I agree to the {{privacy_policy}} and {{terms_of_use}}, and acknowledge that I will receive an authentication code via SMS at the phone number above to protect my identity.',
  account_already_exists_title: 'An account with this telephone/email already exists.',
  account_already_exists_sub_title:
    'Please log in with your credentials or reset your password if needed',
  leave_signup_title: 'Leave the sign-up?',
  leave_signup_subtitle: 'What you have entered here will be lost.',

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
  'placeholder.firstname': 'e.g Alex',
  'placeholder.lastname': 'e.g Miller',
  'placeholder.country': '+1',
  'placeholder.phone': '123-456-7890',
  'placeholder.email': 'e.g alex@example.com',
  'placeholder.password': 'Password',
  'placeholder.email_phone': '',

  // Form validation messages
  'validation.required': 'This field is required',
  'validation.email_phone.short': 'Enter at least 5 characters',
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
  login_header: 'Sign in',
  use_your_email_or_phone: 'Use your email or phone number to sign in',
  enter_your_password: 'Enter your password',
  forgot_password: 'Forgot password?',
  forgot_password_header: 'Forgot Password',
  check_your_email: 'Check your email',
  emailed_instructions: 'We emailed to {{email}}\ninstructions on how to reset your \npassword.',
  didnt_get_email: 'Didn’t get an email?\n Check your spam, or {{resend}}',
  take_me_to_inbox: 'Take me to my inbox',
  back_to_login: 'Back to Login',
  enter_verification_code: 'Enter Verification Code',
  resend_it: 'resend it',
  customer_support: 'Customer support',
  verification_code_email_description: 'Enter the code sent via email to:{{email}} ',
  typo: 'Typo?',
  verification_code_description:
    'Enter the code sent via email {{email}}or text message to: {{phone}}.',
  verification_was_sent_subtitle: 'Please check your text or email messages and type the code',
  change_password_header: 'Enter a new Password',
  change_password: 'Change password',
  change_my_password: 'Change my password',
  password_changed_successfully: 'Your password was changed successfully',
  security_verification_header: 'Security Verification',
  security_verification: 'Security Verification',

  // Customer support contact
  contact_customer_support_description: 'Contact customer support Toll free\nin the U.S:',
  // An example number, to be replaced by the real one, as shown and as dialled.
  contact_customer_support_formatted_number: '+1 (800) 555-0199 ',
  contact_customer_support_number: '+18005550199',
  contact_customer_support_timings: 'Mon - Fri  |   9:00 AM - 9:00 PM EST',
  contact_velmo_support: 'Contact Orvello Support',

  // Statistics
  daily_average_text:
    'The green line shows your average uptime per day over the last 7 days. Only days with data count.',
};
