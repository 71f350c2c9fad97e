import {expect, type Page} from '@playwright/test';

/** Fails with the name of each control that no scrolling brings clear of the phone's edges. */
export async function expectAllInReach(page: Page): Promise<void> {
  // Whatever is on its way in arrives.
  await page.clock.runFor(1000);
  await expect.poll(() => page.evaluate(findOutOfReach)).toEqual([]);
}

/** Runs in the page, so it can use nothing from outside. */
function findOutOfReach(): string[] {
  const CONTROLS =
    'a, button, input, textarea, [role=button], [role=link], [role=tab], [role=radio], ' +
    '[role=checkbox], [role=switch], [role=slider]';
  /** Places within a control, as parts of its width and height. */
  const ENDS = [
    {x: 0.5, y: 0.1},
    {x: 0.5, y: 0.9},
    {x: 0.1, y: 0.5},
    {x: 0.9, y: 0.5},
  ];

  // Some of the system's bars let taps through. What lies under them counts as covered all the same.
  const edges = document.getElementById('phone-edges')?.shadowRoot;
  for (const bar of edges?.querySelectorAll<HTMLElement>('.bar') ?? []) {
    bar.style.pointerEvents = 'auto';
  }

  /** The boxes that cut off what reaches beyond them, from the inmost one to the screen. */
  const findFrames = ({parentElement: parent}: Element): Element[] => {
    if (!parent) {
      return [];
    }
    const isFrame = getComputedStyle(parent).overflowX !== 'visible';
    return [...(isFrame ? [parent] : []), ...findFrames(parent)];
  };

  const isOffered = (control: Element) => {
    const {left, right} = control.getBoundingClientRect();
    return (
      control.checkVisibility({visibilityProperty: true, opacityProperty: true}) &&
      !control.closest('[aria-hidden=true], [aria-disabled=true], [inert]') &&
      // The other pages of a pager lie beside its frame.
      findFrames(control).every(frame => {
        const box = frame.getBoundingClientRect();
        return right > box.left + 1 && left < box.right - 1;
      })
    );
  };

  const isInReach = (control: Element, end: {x: number; y: number}) => {
    const findPlace = () => {
      const {left, top, width, height} = control.getBoundingClientRect();
      return {x: left + end.x * width, y: top + end.y * height};
    };
    const meetsFinger = () => {
      const {x, y} = findPlace();
      return control.contains(document.elementFromPoint(x, y));
    };
    if (meetsFinger()) {
      return true;
    }
    const scrolled = findFrames(control)
      .filter(frame => /auto|scroll/.test(getComputedStyle(frame).overflow))
      .map(frame => ({frame, left: frame.scrollLeft, top: frame.scrollTop}));
    for (const {frame} of scrolled) {
      const {left, top, width, height} = frame.getBoundingClientRect();
      const {x, y} = findPlace();
      frame.scrollLeft += x - left - width / 2;
      frame.scrollTop += y - top - height / 2;
    }
    const isMet = meetsFinger();
    for (const {frame, left, top} of scrolled) {
      frame.scrollLeft = left;
      frame.scrollTop = top;
    }
    return isMet;
  };

  return [...document.querySelectorAll<HTMLElement>(CONTROLS)]
    .filter(control => isOffered(control) && !ENDS.every(end => isInReach(control, end)))
    .map(control => control.ariaLabel || control.textContent || control.outerHTML);
}
