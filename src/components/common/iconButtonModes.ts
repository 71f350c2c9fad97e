import {icons} from '@/components/icons/icons';
import {automationIDs} from '@/constants/automationIDs';
import {AnalyticEvents} from '@/constants/brandAnalytics';

export const IconButtonModes = {
  back: 'back',
  refresh: 'refresh',
  send: 'send',
  close: 'close',
  back_4: 'back_4',
  info: 'info',
  back_white: 'back_white',
  close_blue: 'close_blue',
  orvello_back: 'orvello_back',
  back_big_blue: 'back_big_blue',
  back_big_blue_2: 'back_big_blue_2',
} as const;
export type IconButtonMode = keyof typeof IconButtonModes;

const back = {
  controlName: 'back',
  buttonID: automationIDs.navigationBackButton,
  iconID: automationIDs.navigationBackIcon,
  event: AnalyticEvents.back_tapped,
} as const;

const close = {
  controlName: 'close',
  buttonID: automationIDs.navigationCloseButton,
  iconID: automationIDs.navigationCloseIcon,
  event: AnalyticEvents.close_tapped,
} as const;

/** Each mode's picture, identifiers and what it reports. */
export const iconButtonLooks = {
  back: {...back, Icon: icons.IconArrowLeft},
  back_white: {...back, Icon: icons.IconArrowLeftWhite},
  back_4: {...back, Icon: icons.IconArrowLeft4},
  back_big_blue: {...back, Icon: icons.IconArrowLeftBigBlue},
  back_big_blue_2: {...back, Icon: icons.IconArrowLeft4},
  orvello_back: {...back, Icon: icons.IconBackOrvello},
  close: {...close, Icon: icons.IconClose},
  close_blue: {...close, Icon: icons.IconCloseBlue},
  refresh: {
    controlName: 'refresh',
    Icon: icons.IconRestart,
    buttonID: automationIDs.navigationRefreshButton,
    iconID: automationIDs.navigationRefreshIcon,
    event: AnalyticEvents.refresh_tapped,
  },
  send: {
    controlName: 'send',
    Icon: icons.IconChatSend,
    buttonID: automationIDs.chatSendButton,
    iconID: undefined,
    event: AnalyticEvents.message_sent,
  },
  info: {
    controlName: 'info',
    Icon: icons.Info2,
    buttonID: automationIDs.infoIcon,
    iconID: automationIDs.infoIcon,
    event: AnalyticEvents.card_info_tapped,
  },
} as const;
