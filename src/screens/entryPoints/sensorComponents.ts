export {SearchingSensorLoader} from '@/screens/connection/pairing/SearchingSensorLoader';
export {SensorExp} from '@/screens/connection/pairing/SensorExp';
export {SensorInstruction} from '@/screens/connection/pairing/SensorInstruction';
export {TextArea} from '@/screens/connection/pairing/TextArea';
