import {withStores} from '@/components/hocs/withStores';
import {icons} from '@/components/icons/icons';
import {ComingScreen} from '@/screens/common/ComingScreen';

export const VideoGuides = withStores(function VideoGuides() {
  return (
    <ComingScreen picture={icons.AssetsNotReady} text="coming_video_guides" title="VideoGuides" />
  );
});
