export {brandIcons} from './brandIcons';
export type {Drawing, DrawingProps} from './Drawing';
export {discoverImages} from './discoverImages';
export {icons} from './icons';
export {postureTipImages} from './postureTipImages';
export {SVG} from './SVG';
export {SvgIcon} from './SvgIcon';
export {sensorBadges} from './sensorBadges';
