import type {ReactElement, ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Divider} from '@/components/common/Divider';
import {Text} from '@/components/common/Text';
import {useHasPictureRoom} from '@/hooks/useHasPictureRoom';
import type {TextKey} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface DialogMessageProps {
  picture: ReactElement;
  pictureStyle?: StyleProp<ViewStyle>;
  title: TextKey;
  text: TextKey;
  testIDs: Record<'picture' | 'title' | 'text', string>;
  align?: 'left' | 'center';
  /** The buttons, one below the other. */
  children?: ReactNode;
}

/** The inside of a `Dialog` that tells one thing, over a line and the ways on. */
export const DialogMessage = ({
  picture,
  pictureStyle,
  title,
  text,
  testIDs,
  align = 'center',
  children,
}: DialogMessageProps) => (
  <View style={styles.column}>
    <View style={[styles.message, {alignItems: align === 'left' ? 'flex-start' : 'center'}]}>
      {useHasPictureRoom() && (
        <SvgView style={pictureStyle} svg={picture} testID={testIDs.picture} />
      )}
      <Text
        accessibilityRole="header"
        style={[styles.title, {textAlign: align}]}
        testID={testIDs.title}
      >
        {title}
      </Text>
      <Text style={[styles.text, {textAlign: align}]} testID={testIDs.text}>
        {text}
      </Text>
    </View>
    {!!children && (
      <>
        <Divider />
        <View style={styles.buttons}>{children}</View>
      </>
    )}
  </View>
);

const styles = StyleSheet.create({
  column: {alignSelf: 'stretch', gap: 24},
  message: {paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginTop: 16},
  text: {...typography.body_medium.DarkGreyMedium, marginTop: 8},
  buttons: {gap: 16, paddingHorizontal: 24},
});
