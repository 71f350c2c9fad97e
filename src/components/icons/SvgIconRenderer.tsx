import {cloneElement, type ReactElement} from 'react';
import {phone} from '@/platform/phone';
import type {DrawingProps} from './Drawing';

interface SvgIconRendererProps extends DrawingProps {
  name?: string;
  svgs: Readonly<Record<string, ReactElement<DrawingProps>>>;
}

/** Draws the entry of `svgs` that the name stands for, else nothing. */
export function SvgIconRenderer({name, svgs, ...props}: SvgIconRendererProps) {
  const drawing = name && (svgs[`${name}.${phone.os}`] ?? svgs[name]);
  return drawing ? cloneElement(drawing, props) : null;
}
