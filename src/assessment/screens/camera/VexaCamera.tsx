import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, View, type ViewStyle} from 'react-native';
import {Defs, LinearGradient, Rect, Stop, Svg} from 'react-native-svg';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {LightStatusBar} from '@/components/common/LightStatusBar';
import {BlurView} from '@/platform/blur';
import {colors} from '@/theme/colors';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {
  IconCameraBorderBottomLeft,
  IconCameraBorderBottomRight,
  IconCameraBorderTopLeft,
  IconCameraBorderTopRight,
} from '../../drawings/cameraBorders';
import {Camera, type CameraProps} from '../../kit/Camera';
import {VexaCameraBorder} from './VexaCameraBorder';

interface VexaCameraProps extends CameraProps {
  /** Blurs the picture, so that texts can be read. */
  isBlur: boolean;
  topSection?: ReactNode;
  /** Between the marks at the corners. */
  middleSection?: ReactNode;
  /** In the dark band below the picture. */
  bottomSection?: ReactNode;
  /** Shows the button that closes the assessment. */
  withNavBar?: boolean;
  onClosePress?: () => void;
  bottomContainerStyle?: StyleProp<ViewStyle>;
}

/** The live picture of the user, the marks between which they have to stand, and what they have to know. */
export function VexaCamera({
  isBlur,
  topSection,
  middleSection,
  bottomSection,
  withNavBar = false,
  onClosePress,
  bottomContainerStyle,
  ...camera
}: VexaCameraProps) {
  return (
    <View style={styles.screen}>
      <LightStatusBar />
      <View style={styles.frame}>
        <Camera {...camera} />
        {camera.isActive && (isBlur ? <Blur /> : <EdgeGradient />)}
        <View style={styles.top}>{topSection}</View>
        <VexaCameraBorder
          containerStyle={styles.upperMarks}
          svgLeft={<IconCameraBorderTopLeft />}
          svgRight={<IconCameraBorderTopRight />}
          testIdLeft={vexaAutomationIDs.iconCameraBorderTopLeft}
          testIdRight={vexaAutomationIDs.iconCameraBorderTopRight}
        />
        <VexaCameraBorder
          containerStyle={styles.lowerMarks}
          svgLeft={<IconCameraBorderBottomLeft />}
          svgRight={<IconCameraBorderBottomRight />}
          testIdLeft={vexaAutomationIDs.iconCameraBorderBottomLeft}
          testIdRight={vexaAutomationIDs.iconCameraBorderBottomRight}
        />
        {middleSection}
        {withNavBar && <CameraTopNavigationBar onClosePress={() => onClosePress?.()} />}
      </View>
      <View style={[styles.band, bottomContainerStyle]}>{bottomSection}</View>
    </View>
  );
}

const CameraTopNavigationBar = ({onClosePress}: {onClosePress: () => void}) => (
  <View style={styles.bar}>
    <IconButton mode={IconButtonModes.close} onPress={onClosePress} style={styles.close} />
  </View>
);

const Blur = () => (
  <>
    <BlurView intensity={30} style={StyleSheet.absoluteFill} tint="dark" />
    <View style={[StyleSheet.absoluteFill, styles.veil]} />
  </>
);

const EdgeGradient = () => (
  <Svg height="100%" style={StyleSheet.absoluteFill} width="100%">
    <Defs>
      <LinearGradient id="cameraEdges" x1="0" x2="0" y1="0" y2="1">
        <Stop offset="0" stopColor={colors.black} stopOpacity={0.25} />
        <Stop offset="0.15" stopColor={colors.black} stopOpacity={0} />
        <Stop offset="0.85" stopColor={colors.black} stopOpacity={0} />
        <Stop offset="0.99" stopColor={colors.black} stopOpacity={0.25} />
      </LinearGradient>
    </Defs>
    <Rect fill="url(#cameraEdges)" height="100%" width="100%" />
  </Svg>
);

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.dark_text},
  frame: {flex: 1, overflow: 'hidden'},
  // The phones' blur alone leaves white texts too pale over a bright room.
  veil: {backgroundColor: colors.black, opacity: 0.4},
  top: {marginTop: 20},
  upperMarks: {top: 77},
  lowerMarks: {bottom: 17},
  bar: {position: 'absolute', top: 24, right: 24, left: 24, alignItems: 'flex-end'},
  close: {borderRadius: 16, backgroundColor: colors.white},
  band: {height: 100},
});
