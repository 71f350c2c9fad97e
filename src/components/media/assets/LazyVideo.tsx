import {useMemo} from 'react';
import {SupportedFileExtensions} from '@/constants/appConstants';
import {FS_ASSETS_PATH} from '@/constants/mediaFolder';
import type {CachedAsset} from '@/services/assets/CachedAsset';
import {getMD5Hash} from '@/utils/md5';
import {type VideoOptions, VideoPlayer} from '../video/VideoPlayer';

interface LazyVideoProps {
  source: CachedAsset;
  videoProps: VideoOptions;
}

/** A video of the media cache, played from its file. */
export function LazyVideo({source: {url}, videoProps}: LazyVideoProps) {
  const fileName = useMemo(() => `${getMD5Hash(url)}.${SupportedFileExtensions.mp4}`, [url]);
  return <VideoPlayer source={`file://${FS_ASSETS_PATH}/${fileName}`} videoProps={videoProps} />;
}
