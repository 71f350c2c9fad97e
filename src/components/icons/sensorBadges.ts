import * as files from '@/assets/images/sensorBadges';
import {mapValues} from '@/utils/mapValues';
import {picture} from './picture';

/** What the sensor is doing, and how full its battery is, for the headers. */
export const sensorBadges = mapValues(files, source => picture(source));
