import Mail from 'lucide-react-native/icons/mail';
import Cross from 'lucide-react-native/icons/x';
import * as files from '@/assets/images/registry';
import {basePalette} from '@/theme/basePalette';
import {glyph} from './glyph';
import {picture} from './picture';

/** Drawings that only `SVG` and the named icons hand out. */
export const registryDrawings = {
  IconClose: glyph(Cross, {color: basePalette.blue_corp, lineWidth: 2}),
  IconMailHighlighted: glyph(Mail, {color: basePalette.dark_text}),
  IconAdhesive: picture(files.IconAdhesive),
  IconWelcomeAvatar: picture(files.IconWelcomeAvatar),
};
