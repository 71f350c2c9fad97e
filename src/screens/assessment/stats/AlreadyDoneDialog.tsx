import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {ModalPopup} from '@/components/dialogs/ModalPopup';
import type {SheetControl} from '@/components/dialogs/modal/Modal';
import {icons} from '@/components/icons/icons';
import {useTranslation} from '@/i18n/useTranslation';
import {typography} from '@/theme/typography';

interface AlreadyDoneDialogProps extends SheetControl {
  onClose: () => void;
  onGoAhead: () => void;
}

/** Asks before a second assessment on the same day. */
export function AlreadyDoneDialog({onClose, onGoAhead, ...sheet}: AlreadyDoneDialogProps) {
  const {t} = useTranslation();
  return (
    <ModalPopup
      {...sheet}
      iconContainerStyle={styles.icon}
      iconElement={<icons.ErrorTriangleRoundIcon />}
      isSubtitleTranslated
      onBackdropClose={onClose}
      onClose={onClose}
      onNeutralAction={onClose}
      onPositiveAction={onGoAhead}
      subtitle={
        <>
          {t('assesment_already_done_override_1')}
          <Text style={typography.body_medium.DarkSemiBold}>assesment_already_done_override_2</Text>
          {t('assesment_already_done_override_3')}
        </>
      }
      title="assesment_already_done_today"
    />
  );
}

const styles = StyleSheet.create({icon: {paddingHorizontal: 24}});
