export {SimulatedTurningView as TurningView} from './SimulatedTurningView';
