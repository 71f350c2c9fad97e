import {getInstructions} from './getInstructions';

it.each([
  ['Kneel. Breathe. Lift. Hold.', 'Kneel. Breathe. ', 'Lift. Hold.'],
  ['Kneel. Breathe.', 'Kneel. Breathe. ', ''],
  ['Kneel', 'Kneel. ', ''],
  ['Kneel.\nBreathe. Lift. Hold.', 'Kneel.\nBreathe. Lift. ', 'Hold.'],
])('%j is described by %j', (text, description, instructions) => {
  expect(getInstructions(text)).toEqual({description, instructions});
});
