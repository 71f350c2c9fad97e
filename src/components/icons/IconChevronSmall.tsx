import source from '@/assets/images/pictures/IconChevronSmall.svg';
import type {DrawingProps} from './Drawing';
import {picture} from './picture';

const Chevron = picture(source);

/** Always 6 by 8 points: it takes a colour and nothing else. */
export const IconChevronSmall = ({color}: DrawingProps) => <Chevron color={color} />;
