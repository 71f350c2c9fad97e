import lottie, {type AnimationItem} from 'lottie-web/build/player/lottie_light';
import type {AnimationFile, AnimationProps} from './types';

type ColorFilters = NonNullable<AnimationProps['colorFilters']>;

const FITS = {contain: 'xMidYMid meet', center: 'xMidYMid meet', cover: 'xMidYMid slice'};

/** The library writes into its record, hence a copy. Parts keep their names in the page as classes. */
const prepare = (source: AnimationFile): AnimationFile =>
  JSON.parse(JSON.stringify(source), (_, part) => (part?.nm ? {...part, cl: part.nm} : part));

/** Draws single frames of an animation into an element of the page. */
export class LottiePicture {
  private readonly item: AnimationItem;
  private readonly lastFrame: number;

  constructor(
    private readonly element: HTMLElement,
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
      animationData: prepare(source),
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

  /** Gives everything inside the parts of a name one colour. */
  paint(colorFilters: ColorFilters): void {
    for (const {keypath, color} of colorFilters) {
      for (const part of this.element.getElementsByClassName(keypath)) {
        for (const shape of [part, ...part.querySelectorAll('path')]) {
          if (shape instanceof SVGPathElement) {
            // Lines have a fill as well, which can't be seen.
            shape.style.fill = color;
            shape.style.stroke = shape.hasAttribute('stroke-linecap') ? color : '';
          }
        }
      }
    }
  }

  remove(): void {
    this.item.destroy();
  }
}
