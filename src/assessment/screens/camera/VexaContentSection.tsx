import {type StyleProp, StyleSheet, type TextStyle, View, type ViewStyle} from 'react-native';
import {ComposedSvg} from '@/components/common/ComposedSvg';
import {Text} from '@/components/common/Text';
import {IndicatorPlacementType} from '@/constants/indicatorPlacement';
import {LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import type {ScreenContentItem} from '../../configuration/assessmentConfig';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {VexaContentType} from '../../constants/vocabulary';

interface VexaContentSectionProps {
  content: readonly ScreenContentItem[];
  styleSvg?: StyleProp<ViewStyle>;
  styleText?: StyleProp<TextStyle>;
}

/** Texts and pictures below each other, as the assessment service wants them. */
export const VexaContentSection = ({content, styleSvg, styleText}: VexaContentSectionProps) => (
  <View>
    {content.map((item, index) => {
      const key = `${item.content} ${index}`;
      return item.contentType === VexaContentType.TEXT ? (
        <Text
          isNotTranslated
          key={key}
          maxFontSizeMultiplier={LABEL_SIZE_LIMIT}
          style={[
            styles.text,
            !!item.textColor && {color: item.textColor},
            item.withExtraSpace && styles.withExtraSpace,
            styleText,
          ]}
          testID={vexaAutomationIDs.vexaContentText}
        >
          {item.content}
        </Text>
      ) : (
        <ContentPicture item={item} key={key} style={styleSvg} />
      );
    })}
  </View>
);

interface ContentPictureProps {
  item: ScreenContentItem;
  style?: StyleProp<ViewStyle>;
}

const isPlacement = (text: string | undefined): text is IndicatorPlacementType =>
  Object.values<string | undefined>(IndicatorPlacementType).includes(text);

const ContentPicture = ({item: {content, compose}, style}: ContentPictureProps) => {
  const placement = compose?.indicatorPlacement;
  return (
    <View style={styles.pictureBox}>
      <ComposedSvg
        indicatorPlacement={isPlacement(placement) ? placement : undefined}
        mainSvg={content}
        mainSvgContainerStyle={PICTURE_SIZE}
        mainSvgStyle={style}
        secondSvg={compose?.subSvg}
        svgProps={compose && PICTURE_SIZE}
      />
    </View>
  );
};

/** Of a picture with a badge; the others have their own. */
const PICTURE_SIZE = {width: 80, height: 80};

const styles = StyleSheet.create({
  text: {...typography.h4.WhiteSemiBold, marginBottom: 5, textAlign: 'center'},
  withExtraSpace: {marginBottom: 32},
  pictureBox: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    width: 112,
    height: 112,
    margin: 16,
  },
});
