export {default as IconAdhesive} from './IconAdhesive.svg';
export {default as IconNoInternet} from './IconNoInternet.svg';
export {default as IconWelcomeAvatar} from './IconWelcomeAvatar.svg';
