import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {TextType} from '@/components/molecules/TappableText';
import type {TextKey} from '@/i18n/i18n';
import {ActionButton} from './ActionButton';
import type {ButtonType} from './actionButtonLooks';
import {TextButton} from './TextButton';

interface LinkButtonProps {
  buttonType?: ButtonType;
  buttonTitle: TextKey;
  buttonAction: () => void;
  isButtonDisabled?: boolean;
  linkTitle: TextKey;
  linkAction: (title: string) => void;
  isLinkDisabled?: boolean;
}

// Public; the app itself doesn't use it.
/** A filled button with a link under it. */
export const LinkButton = memo(function LinkButton({
  buttonType,
  buttonTitle,
  buttonAction,
  isButtonDisabled,
  linkTitle,
  linkAction,
  isLinkDisabled = false,
}: LinkButtonProps) {
  return (
    <View style={styles.column}>
      <ActionButton disabled={isButtonDisabled} onPress={buttonAction} type={buttonType}>
        {buttonTitle}
      </ActionButton>
      <TextButton
        onPress={linkAction}
        style={styles.link}
        type={isLinkDisabled ? TextType.DISABLED : TextType.LINK}
      >
        {linkTitle}
      </TextButton>
    </View>
  );
});

const styles = StyleSheet.create({
  column: {alignItems: 'center'},
  link: {marginTop: 16},
});
