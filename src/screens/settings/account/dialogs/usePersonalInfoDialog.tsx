import {StyleSheet, View} from 'react-native';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useDialog} from '@/components/dialogs/useDialog';
import {Button} from '@/components/molecules/Button';
import {automationIDs} from '@/constants/automationIDs';
import {MAX_DATE} from '@/constants/userConstants';
import type {UserRecord} from '@/stores/user/UserRecord';
import type {UserStore} from '@/stores/user/UserStore';
import {typography} from '@/theme/typography';
import {parseDate} from '@/utils/dateUtils';
import {unawaited} from '@/utils/unawaited';
import {usePersonalFields} from '../../personalInfo/usePersonalFields';
import {AccountSheet} from './AccountSheet';
import {ModalEnum} from './ModalEnum';

// Public; the app itself doesn't use it.
/** Gender and birthday in a sheet, for pages that need no more of the personal information. */
export function usePersonalInfoDialog(
  currentUser: UserRecord | null | undefined,
  updateUser: UserStore['updateUser'],
) {
  const {isVisible, sheet, hide, toggle} = useDialog();
  const {fields, picked} = usePersonalFields(currentUser, {
    latestBirthday: MAX_DATE,
    formatBirthday: date => parseDate(date, 'dd.MM.yyyy'),
  });
  const save = () => {
    unawaited('Saving the personal information', updateUser(picked));
    void hide();
  };

  const dialog = (
    <AccountSheet {...sheet} displayName={ModalEnum.personalInfo} onClose={() => void hide()}>
      <Text
        accessibilityRole="header"
        style={typography.title.DarkSemiBold}
        testID={automationIDs.myAccountDialogPersonalInfoTitle}
      >
        personal_info
      </Text>
      <View style={styles.fields}>{fields}</View>
      <Divider style={styles.line} />
      <Button
        onPress={save}
        style={styles.button}
        testID={automationIDs.myAccountDialogPersonalInfoButton}
        testIDTitle={automationIDs.myAccountDialogPersonalInfoButtonTitle}
      >
        done
      </Button>
    </AccountSheet>
  );
  return {isDialogVisible: isVisible, toggleDialog: toggle, dialog};
}

const styles = StyleSheet.create({
  fields: {alignSelf: 'stretch', gap: 16, marginTop: 16},
  line: {alignSelf: 'stretch', marginVertical: 24},
  button: {alignSelf: 'stretch'},
});
