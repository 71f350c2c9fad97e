import {Listeners} from '../../src/utils/Listeners.ts';
import type {SimulatedSensor} from './SimulatedSensor.ts';

/** The sensors that phones can meet. */
export class Surroundings {
  sensors: readonly SimulatedSensor[] = [];
  /** Told when phones may find something else than before. */
  readonly changes = new Listeners();

  add(sensor: SimulatedSensor): SimulatedSensor {
    this.sensors = [...this.sensors, sensor];
    sensor.changes.subscribe(() => this.changes.tell());
    this.changes.tell();
    return sensor;
  }

  clear(): void {
    for (const sensor of this.sensors) {
      sensor.turn({isOn: false});
    }
    this.sensors = [];
  }

  get freeSensors(): readonly SimulatedSensor[] {
    return this.sensors.filter(({isFree}) => isFree);
  }
}
