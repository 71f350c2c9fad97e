import {useEffect, useRef} from 'react';
import {StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal} from '@/components/dialogs/modal/Modal';
import {useDialog} from '@/components/dialogs/useDialog';
import {icons} from '@/components/icons/icons';
import {AnalyticPopups} from '@/constants/analyticPopups';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {appState} from '@/platform/appState';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {useNewest} from '@/utils/useNewest';

/** ms */
const READING_TIME = 5000;

/**
 * Says that the account is gone. `clearPhone` runs once after `show`: when the user has read it, or
 * earlier when they leave the page or the app.
 */
export function useAccountDeletedDialog(clearPhone: () => void) {
  const {isVisible, sheet, show} = useDialog({
    popup: {
      screenName: AnalyticScreens.settingsMyAccount,
      popupName: AnalyticPopups.CONFIRM_LOGOUT,
    },
  });
  const newestClearPhone = useNewest(clearPhone);

  const hasPage = useRef(true);
  useEffect(() => {
    hasPage.current = true;
    return () => {
      hasPage.current = false;
    };
  }, []);

  useEffect(() => {
    if (!isVisible) {
      return;
    }
    let isOwed = true;
    const settle = () => {
      if (isOwed) {
        isOwed = false;
        newestClearPhone.current();
      }
    };
    const timer = setTimeout(settle, READING_TIME);
    const stopWatching = appState.subscribe(state => state === 'background' && settle());
    return () => {
      clearTimeout(timer);
      stopWatching();
      settle();
    };
  }, [isVisible]);

  const dialog = (
    <Modal {...sheet} displayName="AccountDeletedDialog" withQueue={false}>
      <Dialog containerStyle={styles.panel} hideClose>
        <SvgView
          svg={<icons.IconTrash color={colors.white} height={48} width={48} />}
          testID={automationIDs.myAccountDialogDeletedImage}
        />
        <Text
          accessibilityRole="header"
          style={styles.title}
          testID={automationIDs.myAccountDialogDeletedTitle}
        >
          deleted_account_title
        </Text>
        <Text style={styles.text} testID={automationIDs.myAccountDialogDeletedSubtitle}>
          deleted_account_subtitle
        </Text>
      </Dialog>
    </Modal>
  );
  return {
    isDialogVisible: isVisible,
    show: () => (hasPage.current ? show() : newestClearPhone.current()),
    dialog,
  };
}

const styles = StyleSheet.create({
  panel: {paddingTop: 40, paddingHorizontal: 24, backgroundColor: colors.red_form},
  title: {...typography.title.WhiteSemiBold, marginTop: 24, textAlign: 'center'},
  text: {...typography.body_large.WhiteMedium, marginTop: 12, textAlign: 'center'},
});
