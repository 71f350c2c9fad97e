import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import type {MainStackParams} from '@/services/navigation/routes';

export type TabName = keyof MainStackParams;

/** Each tab's icon while another one is open, and while it is open itself. */
export const tabIcons: Record<TabName, readonly [Drawing, Drawing]> = {
  Home: [icons.IconHome, icons.IconHomeFocused],
  Posture: [icons.IconPosture, icons.IconPostureFocused],
  Coach: [icons.IconChat, icons.IconChatFocused],
  Discover: [icons.IconDiscover, icons.IconDiscoverFocused],
  Stats: [icons.IconStats, icons.IconStatsFocused],
  StatsStack: [icons.IconStats, icons.IconStatsFocused],
  Support: [icons.IconSupport, icons.IconSupportFocused],
  SitStand: [icons.IconStandUp, icons.IconStandUpFocused],
};
