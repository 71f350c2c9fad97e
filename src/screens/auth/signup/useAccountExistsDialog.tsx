import {type SetStateAction, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {TitledModal} from '@/components/dialogs/TitledModal';
import {useDialog} from '@/components/dialogs/useDialog';
import {SvgIcon} from '@/components/icons/SvgIcon';
import type {AccountExists} from '@/constants/apiConstants';
import {colors} from '@/theme/colors';

/** The entry that another account already has. */
export type AccountExistsKind = keyof typeof AccountExists;

interface AccountExistsOptions {
  /** Gets the entry to change, if the server named it. */
  onTryAgain?: (kind?: AccountExistsKind) => void;
  onLogin?: () => void;
}

/** Says that the address or the number has an account. The callbacks run when the sheet has gone. */
export function useAccountExistsDialog({onTryAgain, onLogin}: AccountExistsOptions) {
  const {sheet, hide, toggle} = useDialog({reportedAs: 'account_already_exists_title'});
  const [isHiding, setIsHiding] = useState(false);
  const kind = useRef<AccountExistsKind>(undefined);

  const setAccountExists = (next: SetStateAction<AccountExistsKind | undefined>) => {
    kind.current = typeof next === 'function' ? next(kind.current) : next;
  };

  const close = async () => {
    setAccountExists(undefined);
    setIsHiding(true);
    await hide();
    setIsHiding(false);
  };

  const tryAgain = async () => {
    const refused = kind.current;
    await close();
    onTryAgain?.(refused);
  };

  const logIn = async () => {
    setAccountExists(undefined);
    await hide();
    onLogin?.();
  };

  const dialog = (
    <TitledModal
      {...sheet}
      closeIconColor={colors.slate_grey}
      displayName="AccountExists"
      iconContainerStyle={styles.icon}
      iconElement={<SvgIcon name="AccountExistsIcon" />}
      neutralButton={{title: 'try_again', onPress: tryAgain}}
      onBackdropClose={close}
      onClose={close}
      positiveButton={{title: 'log_in', onPress: logIn}}
      subTitle="account_already_exists_sub_title"
      subTitleContainerStyle={styles.subTitle}
      title="account_already_exists_title"
    />
  );

  return {dialog, toggleDialog: toggle, setAccountExists, isHiding};
}

const styles = StyleSheet.create({
  icon: {alignItems: 'center'},
  subTitle: {marginBottom: 40},
});
