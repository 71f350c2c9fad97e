import {type StyleProp, StyleSheet, TouchableOpacity, View, type ViewStyle} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconNumberLabel} from '../../drawings/icons';

interface ItemLabelProps {
  /** A letter. */
  label: string;
  /** What screen readers say. */
  name: string;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** A round mark on the body map. */
export const ItemLabel = ({label, name, onPress, style}: ItemLabelProps) => (
  <TouchableOpacity
    accessibilityLabel={name}
    accessibilityRole="button"
    hitSlop={10}
    onPress={onPress}
    style={style}
  >
    <SvgView svg={<IconNumberLabel />} testID={vexaAutomationIDs.itemLabelSvg} />
    <View style={styles.centre}>
      <Text
        isNotTranslated
        maxFontSizeMultiplier={1}
        style={typography.body_small.WhiteSemiBold}
        testID={vexaAutomationIDs.itemLabelSvgText}
      >
        {label}
      </Text>
    </View>
  </TouchableOpacity>
);

const styles = StyleSheet.create({
  centre: {...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center'},
});
