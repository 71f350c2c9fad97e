import * as illustrations from '@/assets/images/illustrations';
import * as pictures from '@/assets/images/pictures';
import {settings} from '@/platform/settings';
import {createColors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';
import {createBrandIcons} from './brandIcons';
import {arrows} from './glyphs/arrows';
import {marks} from './glyphs/marks';
import {people} from './glyphs/people';
import {player} from './glyphs/player';
import {tabs} from './glyphs/tabs';
import {IconChevronSmall} from './IconChevronSmall';
import {picture} from './picture';
import {StandupTrainPanelGlyph} from './StandupTrainPanelGlyph';

/** The app's icons and pictures by name. A name that the brand has too shows the common drawing. */
export function createIcons(brand: string) {
  const colors = createColors(brand);
  const common = {
    ...arrows,
    ...marks,
    ...people,
    ...player,
    ...tabs,
    ...mapValues(pictures, source => picture(source)),
    ...mapValues(illustrations, source => picture(source, colors.primary)),
  };
  return {
    ...createBrandIcons(brand),
    ...common,
    IconBluetooth: picture(pictures.IconBluetooth, colors.inactive_fg),
    IconMobile: picture(pictures.IconMobile, colors.inactive_fg),
    IconCalibrated: picture(pictures.IconCalibrated, colors.activeIndicatorFg),
    IconStatsFocused: picture(pictures.IconStatsFocused, colors.primary),
    IconChevronSmall,
    StandupTrainPanelGlyph,
    // Two names for one drawing: the tab bar tells the two chairs apart by colour.
    IconStandUpFocused: common.IconStandUp,
    IconNoInternetSimple: common.IconNoInternet,
    IconCheckGreenCircle: common.IconGreenCircleCheck,
  };
}

export type Icons = ReturnType<typeof createIcons>;

export const icons: Icons = createIcons(settings.APP_BRAND);
