import {memo, type ReactNode} from 'react';
import type {ImageStyle, StyleProp} from 'react-native';
import type {SvgProps} from 'react-native-svg';
import {SvgView} from '@/components/atoms/SvgView';
import type {CachedAsset} from '@/services/assets/CachedAsset';
import type {VideoOptions} from '../video/VideoPlayer';
import {LazyImage} from './LazyImage';
import {LazySvgXml} from './LazySvgXml';
import {LazyVideo} from './LazyVideo';
import {LottieFileView, type LottieFileViewProps} from './LottieFileView';

export interface AssetProps {
  source?: CachedAsset;
  /** Of the picture, drawing or animation. */
  assetStyle?: StyleProp<ImageStyle>;
  /** As long as there is nothing to show. */
  placeholder?: ReactNode;
  svgProps?: SvgProps;
  /** Required for videos. */
  videoProps?: VideoOptions;
  lottieProps?: Omit<LottieFileViewProps, 'file' | 'style' | 'placeholder' | 'onError'>;
  /** The file proved unusable. */
  onError?: (url: string) => void;
}

/** Shows a medium of the cache by its kind. */
export const Asset = memo(function Asset({
  source,
  assetStyle,
  placeholder,
  svgProps,
  videoProps,
  lottieProps,
  onError,
}: AssetProps) {
  switch (source?.type) {
    case 'jpg':
    case 'png':
      return <LazyImage source={source} style={assetStyle} />;
    case 'json':
      return (
        <LottieFileView
          {...lottieProps}
          file={source.file}
          onError={() => onError?.(source.url)}
          placeholder={placeholder}
          style={assetStyle}
        />
      );
    case 'svg':
      return (
        <LazySvgXml {...svgProps} placeholder={placeholder} style={assetStyle} xml={source.file} />
      );
    case 'mp4':
      return videoProps && <LazyVideo source={source} videoProps={videoProps} />;
    default:
      return <SvgView svg={placeholder} />;
  }
});
