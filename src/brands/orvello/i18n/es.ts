import type {en} from './en';

/** Spanish texts that Orvello adds to the common ones, or words differently. */
export const es: Partial<Record<keyof typeof en, string>> = {
  // Landing and account creation
  create_account: 'Crear cuenta',
  log_in: 'Iniciar sesión',
  dont_have_orvello: '¿No tienes un ORVELLO?',
  order_here: 'Ordena aquí',
  signup_header: 'Regístrate',
  already_have_an_account: '¿Ya tienes una cuenta?',
  by_tapping_create_account:
    'Al tocar "Crear cuenta" acepto la {{privacy_policy}} y las {{terms_of_use}}, y reconozco que recibiré un código de autenticación por SMS en el número de teléfono de arriba para proteger mi identidad.',
  account_already_exists_title: 'Ya existe una cuenta con este teléfono o correo electrónico.',
  account_already_exists_sub_title:
    'Inicia sesión con tus datos o restablece tu contraseña si lo necesitas',
  leave_signup_title: '¿Salir del registro?',
  leave_signup_subtitle: 'Se perderá lo que escribiste aquí.',

  // Form labels
  'label.firstname': 'Nombre',
  'label.lastname': 'Apellidos',
  'label.country': 'País',
  'label.phone': 'Número de teléfono',
  'label.email': 'Email',
  'label.password': 'Contraseña',
  'label.new_password': 'Contraseña nueva',
  'label.email_phone': 'Correo electrónico o teléfono',

  // Form placeholders
  'placeholder.firstname': 'p.ej. Ana',
  'placeholder.lastname': 'p.ej. Morales',
  'placeholder.country': '+1',
  'placeholder.phone': '123-456-7890',
  'placeholder.email': 'p.ej. ana@example.com',
  'placeholder.password': 'Contraseña',
  'placeholder.email_phone': '',

  // Form validation messages
  'validation.required': 'Este campo es obligatorio',
  'validation.email_phone.short': 'Escribe al menos 5 caracteres',
  'validation.firstname.required': 'Escribe tu nombre',
  'validation.lastname.required': 'Escribe tus apellidos',
  'validation.phone.required': 'Escribe tu número de teléfono',
  'validation.phone.invalid': 'Este número de celular no es válido',
  'validation.email.required': 'Escribe tu correo electrónico',
  'validation.email.invalid': 'Este correo electrónico no es válido',
  'validation.password.required': 'Escribe tu contraseña',
  'validation.password.generic': 'Mín. 8 caracteres, incluye (ABC, abc, 123, @#$)',
  'validation.password.min': 'La contraseña debe tener 8 caracteres o más',
  'validation.password.max': 'La contraseña debe tener entre 8 y 26 caracteres',
  'validation.password.lowercase': 'Incluye al menos 1 letra minúscula',
  'validation.password.uppercase': 'Incluye al menos 1 letra mayúscula',
  'validation.password.numeric': 'Incluye al menos 1 número',
  'validation.password.special': 'Incluye al menos 1 carácter especial',

  // Log-in, password and verification
  login_header: 'Iniciar sesión',
  use_your_email_or_phone: 'Inicia sesión con tu correo electrónico o teléfono',
  enter_your_password: 'Escribe tu contraseña',
  forgot_password: '¿Olvidaste tu contraseña?',
  forgot_password_header: 'Contraseña olvidada',
  check_your_email: 'Revisa tu correo',
  emailed_instructions: 'Enviamos a {{email}} instrucciones sobre cómo restablecer tu contraseña.',
  didnt_get_email: '¿No recibiste un correo electrónico?\n Revisa tu spam, o {{resend}}',
  take_me_to_inbox: 'Ir a mi correo',
  back_to_login: 'Volver al inicio de sesión',
  enter_verification_code: 'Ingresar el código de verificación',
  resend_it: 'reenvíalo',
  customer_support: 'Atención al cliente',
  verification_code_email_description:
    'Ingrese el código enviado por correo electrónico a:{{email}} ',
  typo: '¿Te equivocaste?',
  change_password_header: 'Nueva contraseña',
  change_password: 'Cambiar contraseña',
  change_my_password: 'Cambiar mi contraseña',
  password_changed_successfully: 'Tu contraseña se cambió correctamente',
  security_verification_header: 'Verificación de seguridad',
  security_verification: 'Verificación de seguridad',

  // Customer support contact
  contact_customer_support_description: 'Llama gratis a atención\nal cliente en EE.\u00a0UU.:',
  contact_customer_support_formatted_number: '+1 (800) 555-0199 ',
  contact_customer_support_number: '+18005550199',
  contact_customer_support_timings: 'Lun - Vie  |   9:00 AM - 9:00 PM EST',
};
