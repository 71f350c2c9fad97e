const BYTE = 256;

/** The same numbers in each run. */
const createRandom = () => {
  let state = 1;
  return () => {
    state = (state * 48_271) % 0x7fff_ffff;
    return state / 0x7fff_ffff;
  };
};

Math.random = createRandom();

export const getRandomValues = <Values extends Uint8Array>(values: Values): Values => {
  values.forEach((_, index) => {
    values[index] = Math.floor(Math.random() * BYTE);
  });
  return values;
};

export const randomUUID = (): string => {
  const digits = [...getRandomValues(new Uint8Array(16))]
    .map(byte => byte.toString(16).padStart(2, '0'))
    .join('');
  return digits.replace(/^(.{8})(.{4}).(.{3}).(.{3})(.{12})$/, '$1-$2-4$3-8$4-$5');
};
