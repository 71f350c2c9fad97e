import Compass from 'lucide-react-native/icons/compass';
import Headset from 'lucide-react-native/icons/headset';
import House from 'lucide-react-native/icons/house';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import {basePalette} from '@/theme/basePalette';
import {glyph} from '../glyph';

const {slate_grey} = basePalette;

/** The tabs while another one is open. */
export const tabs = {
  IconHome: glyph(House, {color: slate_grey}),
  IconChat: glyph(MessageCircle, {color: slate_grey}),
  IconDiscover: glyph(Compass, {color: slate_grey}),
  IconSupport: glyph(Headset, {color: slate_grey}),
};
