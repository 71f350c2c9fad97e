export {Asset} from './assets/Asset';
export {LazyAsset} from './assets/LazyAsset';
export {VideoPlayer} from './video/VideoPlayer';
