import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import type {SvgProps} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';

interface TestInstructionComposedSvgProps {
  /** The picture's address. */
  svgUrl?: string;
  /** Until the picture is there. */
  placeholder: ReactNode;
  /** Puts a check mark over the picture. */
  stepComplete?: boolean;
  svgProps?: SvgProps;
  style?: StyleProp<ViewStyle>;
}

/** The picture of one test. */
export const TestInstructionComposedSvg = ({
  svgUrl,
  placeholder,
  stepComplete = false,
  svgProps = {width: '100%', height: '100%'},
  style,
}: TestInstructionComposedSvgProps) =>
  svgUrl ? (
    <View style={[styles.picture, style]}>
      <LazyAsset
        placeholder={placeholder}
        style={styles.picture}
        svgProps={svgProps}
        testID={vexaAutomationIDs.vexaStepIndicatorSvg}
        url={svgUrl}
      />
      {stepComplete && (
        <SvgView
          style={StyleSheet.absoluteFill}
          svg={<icons.IconCheckOrange height="100%" width="100%" />}
          testID={vexaAutomationIDs.vexaStepIndicatorCompleteSvg}
        />
      )}
    </View>
  ) : (
    placeholder
  );

const styles = StyleSheet.create({picture: {width: '100%', height: '100%'}});
