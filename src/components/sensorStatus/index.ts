export {BatteryIndicator, BatteryLevel} from './BatteryIndicator';
export {Sensor} from './Sensor';
