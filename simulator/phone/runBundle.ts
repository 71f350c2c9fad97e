// Runs one release bundle: node runBundle.ts <brand> <system> [<first and last random journey>]
import {Bundle} from './Bundle.ts';
import {JOURNEYS} from './journeys.ts';
import {Phone} from './Phone.ts';
import {createRandomJourneys} from './randomJourneys.ts';

const [brand = '', os, ...numbers] = process.argv.slice(2);
if (os !== 'android' && os !== 'ios') {
  throw new Error(`No phone has the system ${os}`);
}
const bundle = new Bundle(os);
const [first, last] = numbers.map(Number);
const journeys = (
  first === undefined ? JOURNEYS : createRandomJourneys(first, last ?? first)
).filter(journey => journey.brand === brand);
if (journeys.length === 0) {
  throw new Error(`There is no journey for ${process.argv.slice(2).join(' ')}`);
}
let hasFailed = false;

for (const {name, settings = {}, hasFirebase = false, walk} of journeys) {
  const phone = await Phone.start(bundle, {
    hasFirebase,
    settings: {...settings, APP_BRAND: brand},
  });
  const errors: unknown[] = [];
  try {
    await walk(phone);
  } catch (error) {
    errors.push(error);
  }
  phone.stop();
  errors.unshift(...phone.errors);
  hasFailed ||= errors.length > 0;
  // At once: other phones write to the same place.
  const result = `${errors.length === 0 ? '✓' : '✗'} ${brand}, ${os}: ${name}`;
  console.log(result, ...errors.flatMap(error => ['\n', error]));
}
process.exit(hasFailed ? 1 : 0);
