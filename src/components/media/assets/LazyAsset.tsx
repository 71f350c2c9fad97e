import {memo, useEffect, useEffectEvent, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import type {CachedAsset} from '@/services/assets/CachedAsset';
import {testId} from '@/utils/testId';
import {useNewest} from '@/utils/useNewest';
import {Asset, type AssetProps} from './Asset';

interface LazyAssetProps extends Omit<AssetProps, 'source'> {
  /** The address of the medium. */
  url: string;
  style?: StyleProp<ViewStyle>;
  testID?: string;
  /** The first medium is there. */
  onFileLoaded?: (file: CachedAsset['file']) => void;
  /** The cache lacks the medium, or holds an unusable file. The owner may download it now. */
  onError?: (url: string) => void;
}

/**
 * Shows a medium as soon as the cache holds it; it never downloads one. For another address it keeps
 * the old medium until the new one is there.
 */
export const LazyAsset = memo(function LazyAsset({
  url,
  style,
  testID,
  onFileLoaded,
  onError,
  ...assetProps
}: LazyAssetProps) {
  const [source, setSource] = useState<CachedAsset>();
  const newestOnError = useNewest(onError);

  useEffect(
    () =>
      AssetsRepository.addEventListener(url, asset => {
        if (asset) {
          setSource(asset);
        } else {
          newestOnError.current?.(url);
        }
      }),
    [url],
  );

  const reportLoaded = useEffectEvent(() => source && onFileLoaded?.(source.file));
  const isLoaded = source !== undefined;
  useEffect(() => {
    if (isLoaded) {
      reportLoaded();
    }
  }, [isLoaded]);

  return (
    <View {...testId(testID)} style={style}>
      <Asset {...assetProps} onError={onError} source={source} />
    </View>
  );
});
