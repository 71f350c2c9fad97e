import {useCallback} from 'react';
import type {StyleProp, TextStyle} from 'react-native';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {useLater} from '@/hooks/useLater';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import type {TranslationKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {useAuthNavigation} from './authNavigation';

/** ms; an alert or a dialog that led to support has slid out by then */
const SUPPORT_DELAY = 500;

interface SupportHeaderOptions {
  title: TranslationKey;
  headerTitleStyle?: StyleProp<TextStyle>;
  /** In place of going back. */
  backTap?: () => void;
  customIconLeft?: string;
  showLeftHeader?: boolean;
  enabled?: boolean;
}

/** The header of the sign-in pages, whose help button opens the contacts of support. */
export function useSupportHeader({
  headerTitleStyle = typography.body_large.DarkGreySemiBold,
  ...options
}: SupportHeaderOptions) {
  const navigation = useAuthNavigation();
  const {dialog, toggleDialog} = useSupportDialog();
  const openSupport = useCallback(() => toggleDialog(true), []);
  const later = useLater();
  const openSupportLater = () => later(SUPPORT_DELAY, openSupport);
  useNavigationHeader({navigation, headerTitleStyle, infoTap: openSupport, ...options});
  return {supportDialog: dialog, openSupport, openSupportLater};
}
