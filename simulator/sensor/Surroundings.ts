import {Listeners} from '../../src/utils/Listeners.ts';
import type {SimulatedSensor} from './SimulatedSensor.ts';

/** The sensors that phones can meet. */
export class Surroundings {
  sensors: readonly SimulatedSensor[] = [];
  /** Told when phones may find something else than before. */
  readonly changes = new Listeners();

  get freeSensors(): readonly SimulatedSensor[] {
    return this.sensors.filter(({isFree}) => isFree);
  }

  add(...sensors: SimulatedSensor[]): void {
    this.sensors = [...this.sensors, ...sensors];
    for (const sensor of sensors) {
      sensor.changes.subscribe(() => this.changes.tell());
    }
    this.changes.tell();
  }

  clear(): void {
    for (const sensor of this.sensors) {
      sensor.turn({isOn: false});
    }
    this.sensors = [];
  }

  /** Brings all sensors up to the present time. */
  update(): void {
    for (const sensor of this.sensors) {
      sensor.update();
    }
  }
}
