export {InfoDialog} from '@/components/dialogs/InfoDialog';
export {DelayClockDialog} from './DelayClockDialog';
export {SitStandReminderDialog} from './SitStandReminderDialog';
export {StandupToggleHintDialog} from './StandupToggleHintDialog';
export {WhatIsUptime as WhatIsUpTime} from './WhatIsUptime';
