export {Connect} from '@/screens/connection/Connect';
export {KitWaiting} from '@/screens/connection/KitWaiting';
export {PairAndConnect} from '@/screens/connection/PairAndConnect';
