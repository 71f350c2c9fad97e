import lottie, {type AnimationItem} from 'lottie-web/build/player/lottie_light';
import type {AnimationFile, AnimationProps} from './types';

const FITS = {contain: 'xMidYMid meet', center: 'xMidYMid meet', cover: 'xMidYMid slice'};

/** Draws single frames of an animation into an element of the page. */
export class LottiePicture {
  private readonly item: AnimationItem;
  private readonly lastFrame: number;

  constructor(
    element: HTMLElement,
    source: AnimationFile,
    resizeMode: NonNullable<AnimationProps['resizeMode']>,
  ) {
    // At the full number of frames every layer is over.
    this.lastFrame = source.op - 0.01;
    this.item = lottie.loadAnimation({
      container: element,
      renderer: 'svg',
      loop: false,
      autoplay: false,
      // The library writes into its record.
      animationData: structuredClone(source),
      rendererSettings: {preserveAspectRatio: FITS[resizeMode]},
    });
    const picture = element.querySelector('svg');
    if (picture && resizeMode === 'center') {
      Object.assign(picture.style, {
        display: 'block',
        margin: 'auto',
        maxWidth: `${source.w}px`,
      });
    }
  }

  draw(frame: number): void {
    this.item.goToAndStop(Math.min(frame, this.lastFrame), true);
  }

  remove(): void {
    this.item.destroy();
  }
}
