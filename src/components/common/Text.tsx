import {
  type HostInstance,
  Text as NativeText,
  type TextProps as NativeTextProps,
  type StyleProp,
  StyleSheet,
  type TextStyle,
} from 'react-native';
import {uxcam} from '@/platform/uxcam';
import {typography} from '@/theme/typography';
import {textId} from '@/utils/testId';
import {useHeadingId} from './headingId';
import {useLiveText} from './LiveRegion';
import {type CatalogueTextProps, useCatalogueText} from './useCatalogueText';

export interface TextProps
  extends CatalogueTextProps,
    Pick<
      NativeTextProps,
      | 'accessibilityRole'
      | 'accessibilityState'
      | 'ellipsizeMode'
      | 'maxFontSizeMultiplier'
      | 'numberOfLines'
      | 'onPress'
    > {
  style?: StyleProp<TextStyle>;
  testID?: string;
  /** The text shows personal data: session recordings blank it. */
  isPII?: boolean;
}

/** A text of the catalogue in the app's type. */
export function Text({
  children,
  isNotTranslated,
  options,
  style,
  testID,
  isPII = false,
  ...nativeProps
}: TextProps) {
  const text = useCatalogueText({children, isNotTranslated, options});
  useLiveText(text);
  const headingId = useHeadingId(nativeProps.accessibilityRole);
  return (
    <NativeText
      ref={isPII ? hideFromRecordings : undefined}
      {...textId(testID)}
      style={[
        typography.body_large.DarkRegular,
        nativeProps.numberOfLines === undefined && styles.whole,
        style,
      ]}
      {...headingId}
      {...nativeProps}
    >
      {text}
    </NativeText>
  );
}

/** Called with the native text or view each time that it is attached; what it returns, when it goes. */
export const hideFromRecordings = (view: HostInstance | null) => {
  if (!view) {
    return undefined;
  }
  uxcam.occludeSensitiveView(view);
  return () => uxcam.unOccludeSensitiveView(view);
};

const styles = StyleSheet.create({
  // Else Android cuts the tails of letters where lines are low, as those of `h4`.
  whole: {overflow: 'visible'},
});
