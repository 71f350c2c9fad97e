/*
 * Lets the control panel and the tests steer the simulated sensors of one world, and describes a
 * sensor for display. Each route that changes a sensor finds it by the id in the query, checks the
 * body against a schema and answers with an empty object. The routes for time and pace act on the
 * whole simulator instead.
 */
import * as v from 'valibot';
import {RaiseSchema} from '../sensor/body.ts';
import {createFirmwareImages} from '../sensor/firmwareImages.ts';
import {type SensorFault, SensorFaultSchema} from '../sensor/SensorFaults.ts';
import type {SensorLogEntry} from '../sensor/SensorLog.ts';
import {
  type SensorSwitches,
  SensorSwitchesSchema,
  type SimulatedSensor,
} from '../sensor/SimulatedSensor.ts';
import {type Call, Refusal, type Routes, toFields} from './http.ts';
import type {Simulator} from './simulator.ts';

/** A sensor as the control panel shows it. */
export interface SensorState {
  /**
   * The MAC address, which the routes below expect back as "?id=".
   */
  id: string;
  name: string;
  firmware: string;
  isConnected: boolean;
  switches: SensorSwitches;
  faults: readonly SensorFault[];
  /** Newest first. */
  log: readonly SensorLogEntry[];
}

/**
 * Of 250 entries, the slice takes those at 150 to 249, and the one at 249 is shown first.
 */
const SHOWN_ENTRIES = 100;

export const describeSensor = (sensor: SimulatedSensor): SensorState => ({
  id: sensor.macAddress,
  name: sensor.name,
  firmware: sensor.firmware,
  isConnected: sensor.isConnected,
  switches: sensor.switches,
  faults: sensor.faults.list,
  log: sensor.log.entries.slice(-SHOWN_ENTRIES).reverse(),
});

export const createSensorRoutes = (simulator: Simulator): Routes => {
  // A request without an id gets null from the query, matches no sensor and ends in the same 404
  // as an unknown id.
  const find = ({query}: Call): SimulatedSensor => {
    const sensor = simulator.surroundings.sensors.find(
      ({macAddress}) => macAddress === query.get('id'),
    );
    if (!sensor) {
      throw new Refusal(404, 'There is no such sensor');
    }
    return sensor;
  };

  return {
    'POST /control/sensor/turn': call => {
      // The body may name just the switches to turn. The sensor is looked up first, so an unknown
      // id is refused before a bad body.
      find(call).turn(v.parse(v.partial(SensorSwitchesSchema), call.body));
      return {};
    },

    'POST /control/sensor/raise': call => {
      find(call).raise(v.parse(RaiseSchema, call.body));
      return {};
    },

    'POST /control/sensor/faults': call => {
      find(call).faults.add(v.parse(SensorFaultSchema, call.body));
      return {};
    },

    'DELETE /control/sensor/faults': call => {
      find(call).faults.clear();
      return {};
    },

    /** In place of those of the sensor's maker, by file name. */
    'GET /control/firmware-images': createFirmwareImages,

    /** For phones, sensors and services alike. */
    'POST /control/time': ({body}) => {
      // 25000 ms pass in steps of 10000, 10000 and 5000. A missing, zero or negative number lets
      // no time pass.
      simulator.passTime(Number(toFields(body).ms));
      return {};
    },

    'POST /control/pace': ({body}) => {
      simulator.setPace(Number(toFields(body).pace));
      return {};
    },
  };
};
