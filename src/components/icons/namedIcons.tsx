import type {ReactElement} from 'react';
import type {DrawingProps} from './Drawing';
import {icons} from './icons';
import {registryDrawings} from './registryDrawings';

/**
 * Drawings that data can name as a text. A key may end in ".ios" or ".android" for a drawing of
 * that system only.
 */
export const namedIcons: Readonly<Record<string, ReactElement<DrawingProps>>> = {
  UserOutline: <icons.UserOutlineIcon />,
  ChevronDownIcon: <icons.ChevronDownIcon />,
  PhoneCallOutlineIcon: <icons.PhoneCallOutlineIcon />,
  MailOutlineIcon: <icons.MailOutlineIcon />,
  LockOutlineIcon: <icons.LockOutlineIcon />,
  PasswordHideOutlineIcon: <icons.PasswordHideOutlineIcon />,
  PasswordShowOutlineIcon: <icons.PasswordShowOutlineIcon />,
  ArrowLeft: <icons.ArrowLeftIcon />,
  HelpCircleIcon: <icons.HelpCircleIcon />,
  ReCaptchaIcon: <icons.ReCaptchaIcon />,
  SearchIcon: <icons.SearchIcon />,
  ErrorIcon: <icons.ErrorIcon />,
  IconClose: <icons.CloseIcon />,
  PhoneOutlineIcon: <icons.PhoneOutlineIcon />,
  AccountExistsIcon: <icons.AccountExistsIcon />,
  ForgotPasswordBackground: <icons.ForgotPasswordBackground />,
  PasswordChangedIcon: <icons.PasswordChangedIcon />,
  SettingsBack: <icons.IconSettingsBack />,
  IconArrowRight: <icons.IconArrowRight />,
  IconMailHighlighted: <registryDrawings.IconMailHighlighted />,
  IconPhoneCallSupport: <icons.IconPhoneCallSupport />,
  CatSitLookingUpIcon: <icons.CatSitLookingUpIcon />,
  ArrowRightConfirmIcon: <icons.ArrowRightConfirmIcon />,
};
