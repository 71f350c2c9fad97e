import {Image, type ImageStyle, type StyleProp} from 'react-native';
import type {CachedAsset} from '@/services/assets/CachedAsset';

interface LazyImageProps {
  source: CachedAsset;
  style?: StyleProp<ImageStyle>;
}

/** A picture of the media cache. */
export const LazyImage = ({source, style}: LazyImageProps) => (
  <Image source={{uri: `data:image/${source.type};base64,${source.file}`}} style={style} />
);
