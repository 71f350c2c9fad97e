/** A policy as people read it, in both languages. */
export interface Policy {
  id: number;
  category: string;
  slug: string;
  name: Record<Language, string>;
  text: Record<Language, string>;
}

export type Language = 'en' | 'es';

const paragraphs = (...texts: string[]): string => texts.map(text => `<p>${text}</p>`).join('');

export const POLICIES: readonly Policy[] = [
  {
    id: 1,
    category: 'privacy',
    slug: 'privacy-policy',
    name: {en: 'Privacy Policy', es: 'Política de privacidad'},
    text: {
      en: paragraphs(
        'We keep what your care needs: who you are, how you sit and move, and how you feel.',
        'Your coach sees it, and you do. We never sell it.',
        'You can have all of it deleted at any time, in the settings of the app.',
      ),
      es: paragraphs(
        'Guardamos lo que tu cuidado necesita: quién eres, cómo te sientas y te mueves, y cómo te sientes.',
        'Lo ve tu coach y lo ves tú. Nunca lo vendemos.',
        'Puedes pedir que se borre todo en cualquier momento, en los ajustes de la aplicación.',
      ),
    },
  },
  {
    id: 2,
    category: 'terms',
    slug: 'terms-of-use',
    name: {en: 'Terms of Use', es: 'Términos de uso'},
    text: {
      en: paragraphs(
        'The app helps you to sit, stand and move well. It does not replace a doctor.',
        'Stop an exercise that hurts, and ask for help when pain stays.',
        'Your account is yours alone: please do not share it.',
      ),
      es: paragraphs(
        'La aplicación te ayuda a sentarte, a estar de pie y a moverte bien. No sustituye a un médico.',
        'Deja el ejercicio que te haga daño y pide ayuda si el dolor continúa.',
        'Tu cuenta es solo tuya: por favor, no la compartas.',
      ),
    },
  },
  {
    id: 3,
    category: 'health-data',
    slug: 'health-data-notice',
    name: {en: 'Health Data Notice', es: 'Aviso sobre datos de salud'},
    text: {
      en: paragraphs(
        'Your sensor measures the tilt of your back, and the camera your movements.',
        'Recordings stay on your phone until you send them.',
      ),
      es: paragraphs(
        'El sensor mide la inclinación de tu espalda, y la cámara, tus movimientos.',
        'Las grabaciones se quedan en tu teléfono hasta que las envías.',
      ),
    },
  },
];
