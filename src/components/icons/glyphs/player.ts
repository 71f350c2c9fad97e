import CirclePause from 'lucide-react-native/icons/circle-pause';
import CirclePlay from 'lucide-react-native/icons/circle-play';
import Clock from 'lucide-react-native/icons/clock';
import Maximize from 'lucide-react-native/icons/maximize';
import Minimize from 'lucide-react-native/icons/minimize';
import Pause from 'lucide-react-native/icons/pause';
import Play from 'lucide-react-native/icons/play';
import Repeat from 'lucide-react-native/icons/repeat';
import RotateCcw from 'lucide-react-native/icons/rotate-ccw';
import SkipForward from 'lucide-react-native/icons/skip-forward';
import Vibrate from 'lucide-react-native/icons/vibrate';
import VibrateOff from 'lucide-react-native/icons/vibrate-off';
import {basePalette} from '@/theme/basePalette';
import {glyph} from '../glyph';

const {blue_corp, blue_shade1, light_grey4, purple, slate_grey, velmo_pumpkin, white} = basePalette;
const {chart_positive: green} = basePalette.stats;

/** Playing, pausing, repeating; time and vibration. */
export const player = {
  IconPlay: glyph(Play, {color: white, width: 20, lineWidth: 2}),
  IconPlayOrange: glyph(Play, {color: velmo_pumpkin}),
  IconPlayPurple: glyph(Play, {color: purple, width: 16, lineWidth: 2.5}),
  IconPlayResumeWhite: glyph(CirclePlay, {color: white, width: 72, lineWidth: 1}),
  IconPause: glyph(Pause, {color: blue_corp}),
  IconPauseGrey: glyph(Pause, {color: light_grey4, lineWidth: 2.5}),
  IconPauseSlateGrey: glyph(Pause, {color: slate_grey, width: 20, lineWidth: 2}),
  WhitePauseCircle: glyph(CirclePause, {color: white, width: 72, lineWidth: 1}),
  IconRestart: glyph(RotateCcw, {color: blue_corp}),
  IconRestartBlue: glyph(RotateCcw, {color: blue_shade1, lineWidth: 2}),
  IconRestartGrey: glyph(RotateCcw, {color: light_grey4, lineWidth: 2}),
  IconFullscreen: glyph(Maximize, {color: white, width: 30, lineWidth: 2}),
  IconFullscreenExit: glyph(Minimize, {color: white, width: 30, lineWidth: 2}),
  IconSkip: glyph(SkipForward, {color: blue_corp}),
  IconSetsGrey: glyph(Repeat, {color: slate_grey, width: 20}),
  IconClock: glyph(Clock, {color: slate_grey, width: 20}),
  IconVibration: glyph(Vibrate, {color: blue_corp}),
  IconVibrationOn: glyph(Vibrate, {color: white, width: 16, lineWidth: 2}),
  IconVibrationOff: glyph(VibrateOff, {color: white, width: 16, lineWidth: 2}),
  VibrationIcon: glyph(Vibrate, {color: green, width: 16, lineWidth: 2}),
};
