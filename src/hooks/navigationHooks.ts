export {useNavigationHeader} from './useNavigationHeader';
export {useNavigationMounting} from './useNavigationMounting';
