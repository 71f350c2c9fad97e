import type {en} from './en';

/** The app's Spanish texts. A missing one is shown in English. */
export const es: Partial<Record<keyof typeof en, string>> = {
  // Shared words and buttons
  OK: 'DE ACUERDO',
  // Numbers and units
  percent: '{{percent}} %',
  bigMin: '{{value}} mín.',
  minLowerCaseNoSpace: '{{value}}mín',
  minLowerCaseWithSpace: '{{value}} mín',
  littleMin: '{{value}} mín',
  min: '/ {{min}} mín',
  learning_value: '{{value}} aprendiendo',
  exercises_value: '{{value}} ejercicios',
  sets_with_count: '{{value}} conjuntos',
  blank_min_learning: '{{duration}} mín. aprendiendo',

  // Phone log-in and verification codes
  resend_code_sec: 'Reenviar código ( {{timer}} seg)',
  verification_code_description: 'Ingresa el código enviado vía mensaje de texto a: {{phone}}',
  verification_was_sent_subtitle: 'Por favor revisa tu SMS y escribe el código',

  // Policies and consent
  terms_of_use: 'Condiciones de uso',
  privacy_policy: 'política de privacidad',

  // Sensor pairing, connection and permissions
  turn_on_msk_sensor: 'Enciende tu Sensor {{brand}}',
  allow_location_title: '¿Permitir que “ {{brand}} ” acceda a la ubicación de este dispositivo?',

  // Sensor settings and sensor information
  vibration_pattern_short: 'Corto',
  vibration_pattern_medium: 'Medio',
  vibration_pattern_long: 'Largo',
  vibration_pattern_knock_knock: 'TOC Toc',
  vibration_pattern_rampup: 'Rampa arriba',
  vibration_pattern_tuk_tuk: 'tuk-tuk',
  vibration_pattern_ecstatic: 'Extático',
  vibration_pattern_heartbeat: 'Latido del corazón',
  vibration_pattern_muzzle: 'Bozal',

  // Tab and route titles
  Home: 'Inicio',
  Coach: 'Entrenador',
  Discover: 'Descubrir',
  Posture: 'Postura',
  Stats: 'Reporte',
  StatsStack: 'Estadísticas',
  Support: 'Apoyo',
  SettingsHome: 'Mi configuración',
  MyAccount: 'Mi cuenta',
  PersonalInfo: 'Información personal',
  SensorSettings: 'Configuración',
  Vibration: 'Vibración',
  Range: 'Rango',
  MySensor: 'Información del sensor',
  VideoGuides: 'Guías de vídeo',
  ContactUs: 'Contáctenos',

  // Settings menu
  order_here: 'Ordena aquí',

  // Contact and support
  schedule_description: '9:00 AM - 9:00 PM EST\nLun - Vie',
  'supportTab.listScreen.title': 'Cómo podemos ayudarle hoy ?',
  'supportTab.listScreen.searchPlaceholder': 'Buscar artículos...',
  'supportTab.listScreen.unableToFind': '¿No encuentras soporte?',
  'supportTab.common.articleCount': '{{count}} artículos en esta colección',

  // Support e-mail
  'support_email.subject': '{{brand}} Soporte',
  'support_email.email_body': 'Agregue una breve descripción del problema o pregunta: \n\n\n',
  'support_email.email_body2': '\nCorreo electrónico del usuario:',
  'support_email.email_body3': '\nNombre de usuario:',
  'support_email.email_body4': '\nID de usuario:',
  'support_email.email_body5': '\nFecha de registro:',
  'support_email.email_body6': '\nFecha de migración:',
  'support_email.email_body7': '\nZona horaria:',
  'support_email.email_body8': '\nVersion de la aplicacion:',
  'support_email.email_body9': '\nOS: ',
  'support_email.email_body10': '\nTipo de dispositivo: ',
  'support_email.email_body11': '\nDispositivos {{brand}} emparejados:',
  'support_email.email_body12': 'Dirección MAC: ',
  'support_email.email_body13': 'a. Versión del hardware: ',
  'support_email.email_body14': 'b. Versión de firmware: ',
  'support_email.email_body15': 'c. Nombre: ',

  // Home, care plan and coach
  welcome: 'Bienvenido {{name}}',

  // Care plan blocks and progress
  percent_completed: '{{percent}}% completo',
  training_left: '{{quantityOfWorkouts}} listas de reproducción',
  plan_name: 'Plan {{value}}',
  plan_phases: 'Tu plan consta de {{value}} fases:',

  // Weekly posture facts
  sleep_improved: 'Las personas con {{goodPosture}} duermen mejor',

  // Statistics
  movement_improvement_subtitle_more: '{{percent}}% más activo que tu línea base',
  movement_improvement_subtitle_less: '{{percent}}% menos activo que tu línea base',
  improvement_subtitle1: '{{percent}} % de mejora',
  improvement_subtitle2: '{{vibration}} vibraciones promedio {{less-more}} desde el día 1',

  // Reassessment
  vexa_reassessment_intro_welcomemsg: '{{name}} ,\n ¡Veamos cómo te va!',
};
