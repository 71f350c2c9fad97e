import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleQuestionMark from 'lucide-react-native/icons/circle-question-mark';
import CircleX from 'lucide-react-native/icons/circle-x';
import InfoCircle from 'lucide-react-native/icons/info';
import Plus from 'lucide-react-native/icons/plus';
import Cross from 'lucide-react-native/icons/x';
import {basePalette} from '@/theme/basePalette';
import {glyph} from '../glyph';

const {blue_corp, correct, dark_text, light_grey4, slate_grey, white, wrong} = basePalette;
const {chart_positive: green} = basePalette.stats;

/** Crosses, ticks, plus, information and help. */
export const marks = {
  IconClose: glyph(Cross, {color: dark_text, lineWidth: 2}),
  CloseIcon: glyph(Cross, {color: slate_grey}),
  IconCloseBlue: glyph(Cross, {color: blue_corp, lineWidth: 2.5}),
  IconCloseVibrationModal: glyph(CircleX, {color: slate_grey}),
  IconCheck: glyph(Check, {color: blue_corp, lineWidth: 2}),
  IconCheckWhite: glyph(Check, {color: white, width: 16, lineWidth: 3}),
  IconCounterCheckMark: glyph(Check, {color: green, width: 33, height: 32, lineWidth: 2}),
  TickIcon: glyph(Check, {color: correct, width: 20, lineWidth: 2.5}),
  IconCheckCircle: glyph(CircleCheck, {color: white, lineWidth: 2}),
  IconPlus: glyph(Plus, {color: blue_corp, lineWidth: 2}),
  HelpCircleIcon: glyph(CircleQuestionMark, {color: dark_text}),
  IconHelp: glyph(CircleQuestionMark, {color: blue_corp}),
  IconWarning: glyph(CircleAlert, {color: dark_text, width: 25, height: 24}),
  IconAlertCircle: glyph(CircleAlert, {color: wrong, lineWidth: 2}),
  IconInfo: glyph(InfoCircle, {color: blue_corp}),
  Info2: glyph(InfoCircle, {color: slate_grey, width: 20}),
  IconStatsInfo: glyph(InfoCircle, {color: light_grey4, width: 18, lineWidth: 2}),
};
