import type {StyleProp, TextStyle} from 'react-native';
import {useSupportDialog} from '@/components/dialogs/useSupportDialog';
import {useBackHandler} from '@/hooks/useBackHandler';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';
import {useAuthNavigation} from './authNavigation';

interface SupportHeaderOptions {
  title: TextKey;
  headerTitleStyle?: StyleProp<TextStyle>;
  /** In place of going back. */
  backTap?: () => void;
  customIconLeft?: string;
  showLeftHeader?: boolean;
  enabled?: boolean;
}

/**
 * The header of the sign-in pages, whose help button opens the contacts of support. Android's back key
 * does the same as the header's.
 */
export function useSupportHeader({
  headerTitleStyle = typography.body_large.DarkGreySemiBold,
  ...options
}: SupportHeaderOptions) {
  const navigation = useAuthNavigation();
  const {enabled = true, backTap} = options;
  useBackHandler(() => {
    if (!enabled || !backTap) {
      return false;
    }
    backTap();
    return true;
  });
  const {dialog, toggleDialog} = useSupportDialog();
  const openSupport = () => toggleDialog(true);
  useNavigationHeader({navigation, headerTitleStyle, infoTap: openSupport, ...options});
  return {supportDialog: dialog, openSupport};
}
