import {useHeaderHeight} from '@react-navigation/elements';
import type {ReactNode, RefObject} from 'react';
import {
  KeyboardAvoidingView,
  type LayoutChangeEvent,
  ScrollView,
  type ScrollViewInstance,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {phone} from '@/platform/phone';
import {colors} from '@/theme/colors';
import {calcWidth} from '@/utils/sizeUtils';

export const PAGE_MARGIN = calcWidth(24);

interface FormPageProps {
  scrollView?: RefObject<ScrollViewInstance | null>;
  children: ReactNode;
  /** At the bottom of the screen, or below the content when that is too long. */
  footer?: ReactNode;
  /** Drawn behind the content. */
  background?: ReactNode;
  style?: StyleProp<ViewStyle>;
  onContentLayout?: (event: LayoutChangeEvent) => void;
}

/** A white page whose fields stay above the keyboard. A tap beside them closes the keyboard. */
export function FormPage({
  scrollView,
  children,
  footer,
  background,
  style,
  onContentLayout,
}: FormPageProps) {
  const paddingBottom = useBottomInset() + 16;
  return (
    <KeyboardAvoidingView
      behavior="padding"
      // On iOS the scroll view makes room for the keyboard itself.
      enabled={phone.os === 'android'}
      keyboardVerticalOffset={useHeaderHeight()}
      style={[styles.page, style]}
    >
      {background}
      <ScrollView
        ref={scrollView}
        automaticallyAdjustKeyboardInsets
        contentContainerStyle={[styles.content, {paddingBottom}]}
        keyboardShouldPersistTaps="handled"
      >
        <View onLayout={onContentLayout}>{children}</View>
        {footer}
      </ScrollView>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  page: {flex: 1, backgroundColor: colors.white},
  content: {flexGrow: 1, justifyContent: 'space-between', gap: 24, padding: PAGE_MARGIN},
});
