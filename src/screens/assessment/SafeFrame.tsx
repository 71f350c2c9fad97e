import type {ReactNode} from 'react';
import {type StyleProp, StyleSheet, type ViewStyle} from 'react-native';
import {SafeAreaInsetsContext, SafeAreaView} from 'react-native-safe-area-context';
import {colors} from '@/theme/colors';

interface SafeFrameProps {
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/** A page within the safe area. Its parts are told of no insets, so that none leaves the same room a second time. */
export const SafeFrame = ({style, children}: SafeFrameProps) => (
  <SafeAreaView style={[styles.frame, style]}>
    <SafeAreaInsetsContext value={NO_INSETS}>{children}</SafeAreaInsetsContext>
  </SafeAreaView>
);

const NO_INSETS = {top: 0, right: 0, bottom: 0, left: 0};

const styles = StyleSheet.create({frame: {flex: 1, backgroundColor: colors.white}});
