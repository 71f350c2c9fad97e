import {render} from '@testing-library/react-native';
import {StyleSheet} from 'react-native';
import {BRAND_TYPES} from '@/constants/appConstants';
import {brandIcons} from './brandIcons';
import type {Drawing, DrawingProps} from './Drawing';
import {createIcons, icons} from './icons';
import {SVG} from './SVG';
import {SvgIcon} from './SvgIcon';
import {SvgIconRenderer} from './SvgIconRenderer';

/** What reaches the phone, and the root's size and colour in it. */
async function draw(Picture: Drawing, props: DrawingProps = {}) {
  const {toJSON} = await render(<Picture {...props} />);
  const root = toJSON();
  const {bbWidth, bbHeight, color, stroke, style} = root?.props ?? {};
  return {
    drawn: JSON.stringify(root),
    size: [bbWidth, bbHeight],
    color: color ?? stroke,
    opacity: StyleSheet.flatten(style).opacity,
  };
}

const sharedDrawings = [
  // The way back looks the same on every page.
  ['IconArrowLeft', 'IconArrowLeft3'],
  ['IconArrowLeft3', 'IconArrowLeft4'],
  ['IconNoInternet', 'IconNoInternetSimple'],
  ['IconStandUp', 'IconStandUpFocused'],
  ['IconGreenCircleCheck', 'IconCheckGreenCircle'],
] as const;

test.each(Object.values(BRAND_TYPES))('every name has a drawing of its own in %s', async brand => {
  const names = new Map<string, string>();
  const twins = [];
  for (const [name, Picture] of Object.entries(createIcons(brand))) {
    const {drawn, size} = await draw(Picture);
    expect(size.every(Boolean)).toBe(true);
    const twin = names.get(drawn);
    if (twin) {
      twins.push([twin, name].sort());
    }
    names.set(drawn, name);
  }
  expect(twins.sort()).toEqual(sharedDrawings.map(pair => [...pair].sort()).sort());
});

test('the common drawing hides the one of the brand, which is still in its own set', () => {
  expect(icons.IconLogo).not.toBe(brandIcons.IconLogo);
  expect(icons.IconDevice).not.toBe(brandIcons.IconDevice);
  expect(icons.SplashBackground).toBeDefined();
  expect(SVG.IconBluetooth).not.toBe(icons.IconBluetooth);
});

test.each<[keyof typeof icons, DrawingProps, Partial<Awaited<ReturnType<typeof draw>>>]>([
  ['IconCounterCheckMark', {}, {size: [33, 32], color: '#07CB79'}],
  ['IconStrengthMedium', {fill: 'red'}, {size: [27, 28], color: 'red'}],
  ['IconSensorConnectErrorDark', {fill: undefined}, {size: [48, 48], color: '#0C6478'}],
  ['IconArrowDown', {stroke: ''}, {size: [24, 24], color: '#0C6478'}],
  ['IconChevronSmall', {width: 40, color: 'red'}, {size: [6, 8], color: 'red'}],
  ['IconPhoneCallSupport', {opacity: 0.5}, {opacity: 0.5, color: '#0C6478'}],
  ['IconStatsFocused', {}, {size: [25, 24], color: '#07CB79'}],
  ['IconDelayClock', {fill: 'white', stroke: 'red'}, {color: 'red'}],
])('%s with %j', async (name, props, expected) => {
  expect(await draw(icons[name], props)).toMatchObject(expected);
});

test('an icon is found by its name, the one of the running system first', async () => {
  const {toJSON, rerender} = await render(<SvgIcon name="ArrowLeft" fill="red" />);
  expect(toJSON()?.props.stroke).toBe('red');
  await rerender(<SvgIcon name="ArrowLeftIcon" />);
  expect(toJSON()).toBeNull();

  const svgs = {Mail: <icons.IconMail />, 'Mail.ios': <icons.IconChevronSmall />};
  await rerender(<SvgIconRenderer name="Mail" svgs={svgs} />);
  expect(toJSON()?.props.bbWidth).toBe(6);
});
