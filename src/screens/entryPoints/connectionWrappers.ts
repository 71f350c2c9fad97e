export {ConnectionDeviceWrapper} from '@/screens/connection/failure/ConnectionDeviceWrapper';
export {ConnectionDeviceWrapperConnectFlow} from '@/screens/connection/failure/ConnectionDeviceWrapperConnectFlow';
export {BatteryWrapper} from '@/screens/sensor/BatteryWrapper';
