import {isAnimation} from '@/components/media/assets/LottieFileView';
import type {AnimationFile} from '@/platform/animation';
import {AssetsRepository} from '@/services/assets/AssetsRepository';

/** Nothing while the phone does not have the file, or when it is damaged. */
export function readCachedAnimation(url: string | null | undefined): AnimationFile | undefined {
  const file = url && AssetsRepository.getExistingAsset(url)?.file;
  return isAnimation(file) ? file : undefined;
}
