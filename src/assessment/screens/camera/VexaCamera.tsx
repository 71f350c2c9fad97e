import type {ReactNode} from 'react';
import {StyleSheet, View} from 'react-native';
import {CameraPreview, useCameras} from '@/platform/camera';
import {colors} from '@/theme/colors';

interface VexaCameraProps {
  isActive: boolean;
  /** Dims the picture so that texts can be read. */
  isBlur: boolean;
  topSection?: ReactNode;
  middleSection?: ReactNode;
  bottomSection?: ReactNode;
}

/** The live picture of the user, with what they have to know around it. */
export function VexaCamera({
  isActive,
  isBlur,
  topSection,
  middleSection,
  bottomSection,
}: VexaCameraProps) {
  const cameras = useCameras();
  const camera = cameras.find(({position}) => position === 'front') ?? cameras[0];
  return (
    <View style={styles.screen}>
      <View style={styles.frame}>
        {camera && (
          <CameraPreview device={camera} isActive={isActive} style={StyleSheet.absoluteFill} />
        )}
        {isActive && isBlur && <View style={styles.dimming} />}
        <View style={styles.top}>{topSection}</View>
        {middleSection}
      </View>
      <View style={styles.band}>{bottomSection}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.dark_text},
  frame: {flex: 1, overflow: 'hidden'},
  dimming: {...StyleSheet.absoluteFill, backgroundColor: colors.black, opacity: 0.6},
  top: {marginTop: 20},
  band: {height: 100},
});
