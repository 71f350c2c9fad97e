export {AutomationInputController} from './AutomationInputController';
export {AutomationOutput} from './AutomationOutput';
export {AutomationOutputController} from './AutomationOutputController';
export {AutomationSwitch} from './AutomationSwitch';
