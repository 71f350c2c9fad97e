import {createElement, type ReactNode} from 'react';
import type {ViewStyle} from 'react-native';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {colors} from '@/theme/colors';

/** Of the knob, its border, the bar behind it, and what stands on the knob. */
interface SwitchLook {
  bgColor: string;
  borderColor: string;
  borderWidth: number;
  barBgColor: string;
  contentColor: string;
}

export interface SwitchCommonProps extends Partial<SwitchLook> {
  toggleState: boolean;
  onToggle: () => void;
  disabled?: boolean;
  testID?: string;
  isShadowed?: boolean;
  /** Diameter of the knob. */
  circleSize: number;
  /** Half the knob unless given. */
  barHeight?: number;
}

/** What differs between on and off. */
export interface SwitchStateProps extends Partial<SwitchLook> {
  /** On the knob: a text, or a drawing. */
  content: string | Drawing;
}

export const defaultSwitchStateProps: SwitchLook = {
  bgColor: colors.white,
  borderColor: colors.white,
  borderWidth: 2,
  barBgColor: colors.inactive_grey,
  contentColor: colors.white,
};

/** How the switch looks in one of its states: by its own properties, the common ones, the defaults. */
export function calculateCurrentProps(state: SwitchStateProps, common: SwitchCommonProps) {
  const {bgColor, borderColor, borderWidth, barBgColor, contentColor} = {
    ...defaultSwitchStateProps,
    ...common,
    ...state,
  };
  const {circleSize, barHeight = circleSize / 2} = common;
  const knobStyle: ViewStyle = {
    position: 'absolute',
    left: 0,
    width: circleSize,
    height: circleSize,
    borderRadius: circleSize / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: bgColor,
    borderColor,
    borderWidth,
  };
  const barStyle: ViewStyle = {
    width: '100%',
    height: barHeight,
    borderRadius: barHeight / 2,
    backgroundColor: barBgColor,
  };
  return {
    knobStyle,
    barStyle,
    content: drawContent(state.content, contentColor),
    knobSize: circleSize,
  };
}

const drawContent = (content: string | Drawing, color: string): ReactNode =>
  typeof content === 'string' ? (
    <Text isNotTranslated style={{color}}>
      {content}
    </Text>
  ) : (
    createElement(content, {fill: color})
  );
