import '../textSize/simulatedTextSize';
import './simulatedBars';

export {SimulatedSafeArea as SafeArea} from './SimulatedSafeArea';
