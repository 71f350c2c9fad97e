import Cake from 'lucide-react-native/icons/cake';
import CalendarClock from 'lucide-react-native/icons/calendar-clock';
import CalendarDays from 'lucide-react-native/icons/calendar-days';
import CalendarRange from 'lucide-react-native/icons/calendar-range';
import Check from 'lucide-react-native/icons/check';
import CheckCheck from 'lucide-react-native/icons/check-check';
import CircleUserRound from 'lucide-react-native/icons/circle-user-round';
import Eye from 'lucide-react-native/icons/eye';
import EyeOff from 'lucide-react-native/icons/eye-off';
import Globe from 'lucide-react-native/icons/globe';
import Lock from 'lucide-react-native/icons/lock';
import LockKeyhole from 'lucide-react-native/icons/lock-keyhole';
import LogOut from 'lucide-react-native/icons/log-out';
import Mail from 'lucide-react-native/icons/mail';
import MessageCircleMore from 'lucide-react-native/icons/message-circle-more';
import Phone from 'lucide-react-native/icons/phone';
import PhoneCall from 'lucide-react-native/icons/phone-call';
import Search from 'lucide-react-native/icons/search';
import SendHorizontal from 'lucide-react-native/icons/send-horizontal';
import Trash from 'lucide-react-native/icons/trash-2';
import VenusAndMars from 'lucide-react-native/icons/venus-and-mars';
import {basePalette} from '@/theme/basePalette';
import {glyph} from '../glyph';

const {blue_corp, blue_shade1, correct, dark_text, light_grey4, slate_grey, white} = basePalette;

/** Forms, the account, ways to reach someone. */
export const people = {
  UserOutlineIcon: glyph(CircleUserRound, {color: slate_grey}),
  PhoneCallOutlineIcon: glyph(Phone, {color: slate_grey}),
  MailOutlineIcon: glyph(Mail, {color: slate_grey}),
  LockOutlineIcon: glyph(Lock, {color: slate_grey}),
  PasswordHideOutlineIcon: glyph(EyeOff, {color: slate_grey}),
  PasswordShowOutlineIcon: glyph(Eye, {color: slate_grey}),
  SearchIcon: glyph(Search, {color: slate_grey}),
  PhoneOutlineIcon: glyph(PhoneCall, {color: correct}),
  IconPhoneCallSupport: glyph(PhoneCall, {color: blue_corp}),
  PhoneCallIconOrvello: glyph(Phone, {color: dark_text, opacity: 0.5}),
  CallIcon: glyph(Phone, {color: blue_corp, lineWidth: 2}),
  IconMail: glyph(Mail, {color: blue_corp, opacity: 0.5}),
  IconEmailOrvello: glyph(Mail, {color: dark_text, opacity: 0.5}),
  IconMessageContactUs: glyph(MessageCircleMore, {color: white, width: 20, lineWidth: 2}),
  IconChatSend: glyph(SendHorizontal, {color: blue_corp}),
  IconChatRead: glyph(CheckCheck, {color: blue_shade1, width: 16, lineWidth: 2}),
  IconChatUnread: glyph(Check, {color: light_grey4, width: 16, lineWidth: 2}),
  IconAvatar: glyph(CircleUserRound, {color: blue_corp}),
  IconBirthday: glyph(Cake, {color: slate_grey}),
  IconGender: glyph(VenusAndMars, {color: slate_grey}),
  GlobeIcon: glyph(Globe, {color: '#85B1BB'}),
  IconCalendar: glyph(CalendarDays, {color: blue_corp}),
  IconManageSubscription: glyph(CalendarClock, {color: blue_corp, width: 32, lineWidth: 1.5}),
  IconOverview: glyph(CalendarRange, {color: blue_corp}),
  IconLogOut: glyph(LogOut, {color: white, width: 20, lineWidth: 2}),
  IconTrash: glyph(Trash, {color: white, width: 48, lineWidth: 1.5}),
  IconLock: glyph(LockKeyhole, {color: light_grey4, width: 20, lineWidth: 2}),
};
