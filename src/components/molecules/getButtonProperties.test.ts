import {createColors} from '@/theme/colors';
import {type ButtonState, getButtonProperties} from './getButtonProperties';

const orvello = {colors: createColors('orvello'), isOrvello: true};
const kindra = {colors: createColors('razareruvad'), isOrvello: false};

const faintSlate = 'rgba(101, 103, 111, 0.5)';

it.each<[string, ButtonState, string[], string[]]>([
  // Background, title, border and border width of each brand.
  [
    'primary',
    {mode: 'primary'},
    ['#07CB79', '#FFFFFF', '#07CB79', '3'],
    ['#F57C00', '#ffffff', '#F57C00', '3'],
  ],
  [
    'pressed primary',
    {mode: 'primary', pressed: true},
    ['#07CB79', '#FFFFFF', '#06AB66', '3'],
    ['#F57C00', '#ffffff', '#DD6100', '3'],
  ],
  [
    'disabled primary',
    {mode: 'primary', disabled: true},
    ['#F5F6F7', faintSlate, faintSlate, '3'],
    ['#F5F6F7', 'rgba(32, 33, 48, 0.5)', '#F5F6F7', '3'],
  ],
  [
    'secondary',
    {mode: 'secondary'},
    ['#F5F6F7', '#000', 'transparent', '3'],
    ['#F5F6F7', '#0C6478', '#0C6478', '0'],
  ],
  [
    'pressed secondary',
    {mode: 'secondary', pressed: true},
    ['#F5F6F7', '#06AB66', '#06AB66', '3'],
    ['#F5F6F7', '#0C6478', '#0C6478', '3'],
  ],
  [
    'disabled secondary',
    {mode: 'secondary', disabled: true},
    ['transparent', faintSlate, faintSlate, '3'],
    ['#3A67701A', 'rgba(12, 100, 120, 0.4)', '#0C6478', '0'],
  ],
  [
    'text',
    {mode: 'text'},
    ['transparent', '#000', 'transparent', '0'],
    ['transparent', '#0C6478', '#0C6478', '0'],
  ],
  [
    'pressed text',
    {mode: 'text', pressed: true},
    ['transparent', '#06AB66', 'transparent', '0'],
    ['transparent', '#DD6100', '#0C6478', '3'],
  ],
  [
    'disabled text',
    {mode: 'text', disabled: true},
    ['transparent', faintSlate, faintSlate, '0'],
    ['#3A67701A', 'rgba(12, 100, 120, 0.4)', '#0C6478', '0'],
  ],
])('a %s button wears its brand', (_, state, inOrvello, inKindra) => {
  const look = (brand: typeof orvello) => {
    const {backgroundColor, textColor, borderColor, borderWidth} = getButtonProperties(
      state,
      brand,
    );
    return [backgroundColor, textColor, borderColor, String(borderWidth)];
  };
  expect(look(orvello)).toEqual(inOrvello);
  expect(look(kindra)).toEqual(inKindra);
});

it.each<[string, ButtonState, string]>([
  [
    'a white box gets a dark title',
    {mode: 'primary', style: [{backgroundColor: '#ffffff'}], btnTextStyle: {color: '#ff0000'}},
    '#202130',
  ],
  [
    'an own title colour becomes opaque',
    {mode: 'secondary', btnTextStyle: {color: '#ff000080'}},
    'rgba(255, 0, 0, 1)',
  ],
  [
    'only an idle text button keeps its opacity',
    {mode: 'text', btnTextStyle: {color: '#ff000080'}},
    '#ff000080',
  ],
  [
    'a custom colour wins',
    {mode: 'text', customTextColor: 'red', btnTextStyle: {color: 'blue'}},
    'red',
  ],
  [
    'a disabled button ignores it',
    {mode: 'text', customTextColor: 'red', disabled: true},
    faintSlate,
  ],
])('%s', (_, state, color) => {
  expect(getButtonProperties(state, orvello).textColor).toBe(color);
});
