/**
 * Holds the design colours as plain constants, with two helpers that build the translucent ones.
 * `tints` calls `tint` for each percentage and keys the results by it, so a shade is read as
 * `palette.tints.blue[40]`. In `dark_orange` the 100 and 80 are written out, since their base
 * colours differ from the one its lighter tints share.
 */
type Rgb = [red: number, green: number, blue: number];

/**
 * CSS wants the opacity as a fraction: [73, 148, 184] at 40 gives `rgba(73, 148, 184, 0.4)`.
 */
const tint = ([red, green, blue]: Rgb, percent: number) =>
  `rgba(${red}, ${green}, ${blue}, ${percent / 100})`;

/**
 * `Object.fromEntries` types its keys as plain strings, so the cast restores the percentages
 * passed in. Asking for one that wasn't listed, such as 20 of `blumine`, then fails to compile.
 */
const tints = <Percent extends number>(rgb: Rgb, percents: Percent[]) =>
  Object.fromEntries(percents.map(percent => [percent, tint(rgb, percent)])) as Record<
    Percent,
    string
  >;

// Public; the app itself doesn't use it.
/** The design palette, grouped as the designers keep it. Screens read `colors`. */
export const palette = {
  primary: {
    velmo_pumpkin: '#F57C00',
    steel_gray: '#202130',
    mid_gray: '#65676F',
    blumine: '#0C6478',
    william: '#3A6770',
  },
  secondary: {
    true_v: '#7355D2',
    purple_light: '#6A70F6',
    steel_blue: '#4994B8',
    sushi: '#74B430',
    old_gold: '#D5AE33',
    burnt_sienna: '#F16658',
    camelot: '#852C5C',
    temptress: '#4F0000',
  },
  // With the designers' own numbers: `grey_shade1` here is `grey_shade2` of `colors`.
  backgrounds: {
    athens_grey: '#E5E9EC',
    grey_shade1: '#F2F2F3',
    grey_shade2: '#F5F6F7',
    grey_shade3: '#F7F8F9',
    grey: '#D0D0D0',
    slate_grey: '#65676F',
  },
  tints: {
    dark_orange: {
      100: 'rgba(230, 81, 0, 1)',
      80: 'rgba(245, 124, 0, 0.8)',
      ...tints([234, 158, 43], [40, 30, 20, 10]),
    },
    steel_gray: tints([32, 33, 48], [40, 30, 20, 10]),
    blumine: tints([23, 86, 100], [40, 30, 10]),
    purple: tints([115, 85, 210], [40, 30, 20, 10]),
    blue: tints([73, 148, 184], [40, 30, 20, 10]),
    green: tints([116, 180, 48], [40, 30, 20, 10]),
  },
  gradient: {
    gray: ['rgba(236, 236, 236, 0)', 'rgba(239, 239, 239, 1)'],
    light_blue: ['rgba(178, 204, 209, 0.61)', 'rgba(178, 204, 209, 0)'],
    linear_orange: ['rgba(245, 124, 0, 1)', 'rgba(230, 81, 0, 1)'],
    radial_orange: ['rgba(245, 124, 0, 1)', 'rgba(230, 81, 0, 1)'],
  },
  white: '#FFFFFF',
  black: '#000000',
  green_1: '#17823A',
  green_2: {x100: '#06AB66', x70: '#74B430B3', x15: '#74B43026'},
  grey: {},
};
