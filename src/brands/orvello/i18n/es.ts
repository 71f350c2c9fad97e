import type {en} from './en';

/** Spanish texts that Orvello adds to the common ones, or words differently. */
export const es: Partial<Record<keyof typeof en, string>> = {
  // Landing and account creation
  create_account: 'Crear cuenta',
  log_in: 'Iniciar sesión',
  dont_have_orvello: '¿No tienes un ORVELLO?',
  order_here: 'Ordena aquí',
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
  'placeholder.password': 'Contraseña',

  // Log-in, password and verification
  emailed_instructions: 'Enviamos a {{email}} instrucciones sobre cómo restablecer tu contraseña.',
  didnt_get_email: '¿No recibiste un correo electrónico?\n Revisa tu spam, o {{resend}}',
  resend_it: 'reenvíalo',
  verification_code_email_description:
    'Ingrese el código enviado por correo electrónico a:{{email}} ',
};
