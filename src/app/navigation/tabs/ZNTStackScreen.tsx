import {MainTabs} from './MainTabs';

/** The camera program, which needs no sensor. */
export const ZNTStackScreen = () => (
  <MainTabs id="ZNTStack" tabs={['Home', 'Discover', 'StatsStack']} />
);
