export {BatteryIndicator} from './BatteryIndicator';
export {Sensor} from './Sensor';
