import {SimulatedSdk} from '../simulatedSdk';
import type {UXCam} from './types';

export const uxcamSdk = new SimulatedSdk('uxcam');

export const uxcam: UXCam = {
  optIntoSchematicRecordings: () => uxcamSdk.record('optIntoSchematicRecordings'),
  startWithConfiguration: configuration => uxcamSdk.record('startWithConfiguration', configuration),
  tagScreenName: name => uxcamSdk.record('tagScreenName', name),
  setUserIdentity: id => uxcamSdk.record('setUserIdentity', id),
  setUserProperty: (key, value) => uxcamSdk.record('setUserProperty', key, value),
  logEvent: (name, properties) => uxcamSdk.record('logEvent', name, properties),
  // A view has no form that could be sent.
  occludeSensitiveView: () => uxcamSdk.record('occludeSensitiveView'),
  unOccludeSensitiveView: () => uxcamSdk.record('unOccludeSensitiveView'),
};
