import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {registryDrawings} from '@/components/icons/registryDrawings';
import {useSendSupportEmail} from '@/hooks/support/useSendSupportEmail';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {useStore} from '@/stores/useStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {openOrTell} from './alerts/openOrTell';
import {TitledModal} from './TitledModal';
import {useDialog} from './useDialog';

interface SupportDialogOptions {
  displayName?: string;
  /** False: drawn in place, without a sheet; the owner then draws it only while it should show. */
  modal?: boolean;
  /** The user closed the dialog. */
  onClose?: () => void;
}

/** How to reach support, in the app's language. The owner draws `dialog`. */
export function useSupportDialog({
  displayName = 'NeedSupport',
  modal = true,
  onClose,
}: SupportDialogOptions = {}) {
  const {isVisible, sheet, hide, toggle} = useDialog({reportedAs: 'need_support'});
  const {language} = useStore();
  const contact = FirebaseRCService.getContactDetails(language);

  const {sendEmail} = useSendSupportEmail();
  const writeEmail = () => void sendEmail(contact?.email ?? '');
  const call = () => void openOrTell(`tel:${contact?.number}`);

  const close = () => {
    void hide();
    onClose?.();
  };

  const dialog = (
    <TitledModal
      {...sheet}
      body={
        <View style={styles.contacts}>
          {!!contact?.email && (
            <TouchableOpacity
              accessibilityRole="link"
              hitSlop={8}
              onPress={writeEmail}
              style={styles.contact}
            >
              <registryDrawings.IconMailHighlighted fill={colors.secondary} />
              <Text isNotTranslated style={styles.address}>
                {contact.email_display || contact.email}
              </Text>
            </TouchableOpacity>
          )}
          {!!contact?.number && (
            <TouchableOpacity
              accessibilityRole="link"
              hitSlop={8}
              onPress={call}
              style={styles.contact}
            >
              <icons.IconPhoneCallSupport />
              <Text isNotTranslated style={styles.address}>
                {contact.number_display || contact.number}
              </Text>
            </TouchableOpacity>
          )}
          {!!contact?.time && (
            <Text
              isNotTranslated
              onPress={contact.number ? call : undefined}
              style={typography.body_medium.DarkGreyRegular}
            >
              {contact.time}
            </Text>
          )}
        </View>
      }
      displayName={displayName}
      iconContainerStyle={styles.icon}
      iconElement={<icons.ErrorIcon color={colors.primary} />}
      isSubTitleTranslated
      modal={modal}
      onBackdropClose={close}
      onClose={close}
      subTitle={contact?.title}
      title="need_support"
    />
  );

  return {visible: isVisible, dialog, toggleDialog: toggle};
}

const styles = StyleSheet.create({
  icon: {paddingHorizontal: 24},
  contacts: {gap: 16},
  contact: {flexDirection: 'row', alignItems: 'center', gap: 12},
  address: {
    ...typography.body_large.DarkMedium,
    flexShrink: 1,
    textDecorationLine: 'underline',
  },
});
