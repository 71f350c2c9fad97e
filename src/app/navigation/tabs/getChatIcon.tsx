import {SvgView} from '@/components/atoms/SvgView';
import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {colors} from '@/theme/colors';

/** The Coach tab's icon tells of messages that wait there. */
export function getChatIcon(isFocused: boolean, hasUnreadMessages: boolean) {
  const unfocused = hasUnreadMessages ? icons.IconChatUnreadMsg : icons.IconChat;
  const Icon = isFocused ? icons.IconChatFocused : unfocused;
  return <SvgView svg={<Icon fill={colors.primary} />} testID={automationIDs.tabChatIcon} />;
}
