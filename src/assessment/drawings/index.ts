export {BodyMap} from './BodyMap';
export {CheckYourselfFigure} from './CheckYourselfFigure';
export * from './cameraBorders';
export {HumanBodyFigure} from './HumanBodyFigure';
export * from './icons';
export * from './pictures';
