import ArrowDown from 'lucide-react-native/icons/arrow-down';
import ArrowUp from 'lucide-react-native/icons/arrow-up';
import Check from 'lucide-react-native/icons/check';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import Info from 'lucide-react-native/icons/info';
import Minus from 'lucide-react-native/icons/minus';
import PersonStanding from 'lucide-react-native/icons/person-standing';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import Warning from 'lucide-react-native/icons/triangle-alert';
import Cross from 'lucide-react-native/icons/x';
import {IconCheckMark, IconCrossRedCircle} from '@/assets/images/pictures';
import {glyph} from '@/components/icons/glyph';
import {picture} from '@/components/icons/picture';
import {colors} from '@/theme/colors';
import {BODY_OUTLINE} from './bodyOutline';
import recordAgain from './recordAgain.svg';
import stopwatch from './stopwatch.svg';

const {primary, slate_grey, blue_corp, white, correct, vexa_mid, green_form, red_form} = colors;

export const IconCloseSmall = glyph(Cross, {color: blue_corp, width: 16, lineWidth: 2.5});
export const IconTick = glyph(Check, {color: primary, lineWidth: 2.5});
export const IconInfoSmall = glyph(Info, {color: slate_grey, width: 16, lineWidth: 2});

/** How a score has changed. */
export const IconArrowUp = glyph(ArrowUp, {color: green_form, width: 12, lineWidth: 3});
export const IconArrowDown = glyph(ArrowDown, {color: red_form, width: 12, lineWidth: 3});
export const IconMinus = glyph(Minus, {color: slate_grey, width: 12, lineWidth: 3});

export const IconRedo = glyph(RotateCcw, {color: white, width: 20, lineWidth: 2.5});

/** Above a question that ends something. */
export const IconError = glyph(CircleAlert, {color: primary, width: 56, lineWidth: 1.5});
export const IconWarningAlert = glyph(Warning, {color: vexa_mid, lineWidth: 2});

/** The tabs of the results. */
export const IconBody = glyph(PersonStanding, {color: blue_corp, lineWidth: 2});
export const IconBodyUnselected = glyph(PersonStanding, {color: slate_grey});
export const IconInfoUnselected = glyph(Info, {color: slate_grey});

/** Leaves room for the minutes on its face. */
export const IconStopwatch = picture(stopwatch, primary);
export const IconRecordingPause = picture(recordAgain);

export const IconCheckGreen = picture(IconCheckMark, correct);
export const IconExRed = picture(IconCrossRedCircle);

/** The round ground of a finding's letter on the body map. */
export const IconNumberLabel = picture(
  '<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none"><circle cx="12" cy="12" r="12" fill="#FFFFFF"/><circle cx="12" cy="12" r="10" fill="#0C6478"/></svg>',
);

/** Head and shoulders, for a set or a finding without a picture of its own. */
const bust = (color: string) =>
  picture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="48" height="48" viewBox="72 -14 125 125" fill="none" color="${color}"><rect x="72" y="-14" width="125" height="125" fill="#E8F1F3"/><path d="${BODY_OUTLINE}" fill="currentColor"/></svg>`,
  );
export const IconUnavailableSkipped = bust('#C9D3D6');
export const IconUnavailableSuccessful = bust('#9CCDB5');
export const IconUnavailableUnsuccessful = bust('#EDB4AD');
export const InsightsGeneral = bust('#85B1BB');

/** The steps of the tests until their pictures are there. */
const step = (content: string) =>
  picture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="24" height="24" viewBox="0 0 24 24" fill="none" color="${primary}"><circle cx="12" cy="12" r="12" fill="#E8F1F3"/>${content}</svg>`,
  );
export const TestStepCurrent = step('<circle cx="12" cy="12" r="5" fill="currentColor"/>');
export const TestStepFinished = step(
  '<path d="M7 12.3L10.6 15.8L17.2 8.8" stroke="currentColor" stroke-width="2.5" stroke-linecap="round" stroke-linejoin="round"/>',
);
export const TestStepUnfinished = step('<circle cx="12" cy="12" r="5" fill="#CFE0E4"/>');
