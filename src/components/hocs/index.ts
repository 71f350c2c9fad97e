export {DismissKeyboard} from './DismissKeyboard';
export {type StoreProps, withStores} from './withStores';
