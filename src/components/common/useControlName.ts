import {useTranslation} from '@/i18n/useTranslation';

const english = {
  back: 'Back',
  close: 'Close',
  refresh: 'Refresh',
  send: 'Send message',
  message: 'Message',
  messageRead: 'Read',
  messageSent: 'Sent',
  info: 'More information',
  showPassword: 'Show password',
  hidePassword: 'Hide password',
  loading: 'Loading',
  progress: 'Progress',
  playVideo: 'Play video',
  fullScreen: 'Full screen',
  leaveFullScreen: 'Leave full screen',
};

type ControlName = keyof typeof english;

const spanish: Record<ControlName, string> = {
  back: 'Atrás',
  close: 'Cerrar',
  refresh: 'Actualizar',
  send: 'Enviar mensaje',
  message: 'Mensaje',
  messageRead: 'Leído',
  messageSent: 'Enviado',
  info: 'Más información',
  showPassword: 'Mostrar contraseña',
  hidePassword: 'Ocultar contraseña',
  loading: 'Cargando',
  progress: 'Progreso',
  playVideo: 'Reproducir vídeo',
  fullScreen: 'Pantalla completa',
  leaveFullScreen: 'Salir de pantalla completa',
};

/** What the screen reader calls a control that shows no text. */
export function useControlName(name: ControlName): string {
  const {language} = useTranslation();
  return (language === 'es' ? spanish : english)[name];
}
