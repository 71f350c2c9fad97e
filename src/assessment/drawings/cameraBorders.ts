import {picture} from '@/components/icons/picture';

const corner = (degrees: number) =>
  picture(
    `<svg xmlns="http://www.w3.org/2000/svg" width="44" height="44" viewBox="0 0 44 44" fill="none"><path d="M2 42V16C2 8.3 8.3 2 16 2H42" transform="rotate(${degrees} 22 22)" stroke="#FFFFFF" stroke-width="4" stroke-linecap="round"/></svg>`,
  );

/** Between these marks the user has to stand. */
export const IconCameraBorderTopLeft = corner(0);
export const IconCameraBorderTopRight = corner(90);
export const IconCameraBorderBottomRight = corner(180);
export const IconCameraBorderBottomLeft = corner(270);
