import ArrowLeft from 'lucide-react-native/icons/arrow-left';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import ChevronUp from 'lucide-react-native/icons/chevron-up';
import CircleChevronDown from 'lucide-react-native/icons/circle-chevron-down';
import CircleChevronRight from 'lucide-react-native/icons/circle-chevron-right';
import CircleChevronUp from 'lucide-react-native/icons/circle-chevron-up';
import SquareArrowOutUpRight from 'lucide-react-native/icons/square-arrow-out-up-right';
import {basePalette} from '@/theme/basePalette';
import {glyph} from '../glyph';

const {abbey, blue_corp, dark_text, light_grey4, slate_grey, velmo_pumpkin, white} = basePalette;
const {chart_positive: green} = basePalette.stats;

/** The way back looks the same on every page. */
const backArrow = glyph(ArrowLeft, {color: blue_corp, lineWidth: 2});

/** Arrows and chevrons. */
export const arrows = {
  ArrowLeftIcon: glyph(ArrowLeft, {color: abbey}),
  IconBackOrvello: glyph(ArrowLeft, {color: slate_grey}),
  IconArrowLeft: backArrow,
  IconArrowLeft3: backArrow,
  IconArrowLeft4: backArrow,
  IconArrowLeftBigBlue: glyph(ArrowLeft, {color: blue_corp, width: 32, lineWidth: 1.5}),
  IconArrowLeftWhite: glyph(ArrowLeft, {color: white, lineWidth: 2}),
  ArrowRightConfirmIcon: glyph(ArrowRight, {color: blue_corp, width: 25, height: 24}),
  RightArrowIcon: glyph(ArrowRight, {color: slate_grey, width: 20}),
  IconArrowRight: glyph(ChevronRight, {color: velmo_pumpkin, lineWidth: 2}),
  IconArrowRightGrey: glyph(ChevronRight, {color: light_grey4, width: 20, lineWidth: 2}),
  IconArrowRightDarkGrey: glyph(ChevronRight, {color: abbey, width: 20, lineWidth: 2}),
  IconChevronRight: glyph(ChevronRight, {color: blue_corp, width: 16, lineWidth: 2.5}),
  IconArrowDown: glyph(ChevronDown, {color: blue_corp}),
  IconArrowUp: glyph(ChevronUp, {color: blue_corp}),
  ChevronDownIcon: glyph(ChevronDown, {color: slate_grey}),
  ChevronUpIcon: glyph(ChevronUp, {color: slate_grey}),
  IconChevronDown: glyph(ChevronDown, {color: dark_text, width: 16, lineWidth: 2.5}),
  IconVectorDown: glyph(CircleChevronDown, {color: blue_corp}),
  IconVectorUp: glyph(CircleChevronUp, {color: blue_corp}),
  IconVectorRight: glyph(CircleChevronRight, {color: blue_corp}),
  IconGoTo: glyph(SquareArrowOutUpRight, {color: blue_corp}),
  ArrowUpIcon: glyph(ArrowUp, {color: green, width: 16, lineWidth: 2.5}),
};
