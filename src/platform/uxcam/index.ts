import UXCamSdk, {OcclusionType} from 'react-native-ux-cam';
import type {Occlusion, UXCam} from './types';

const toSdkOcclusion = (occlusion: Occlusion) =>
  occlusion.type === 'blur'
    ? {...occlusion, type: OcclusionType.Blur}
    : {type: OcclusionType.OccludeAllTextFields};

export const uxcam: UXCam = {
  optIntoSchematicRecordings: () => UXCamSdk.optIntoSchematicRecordings(),
  startWithConfiguration: ({occlusions, ...configuration}) =>
    UXCamSdk.startWithConfiguration({
      ...configuration,
      occlusions: occlusions.map(toSdkOcclusion),
    }),
  tagScreenName: name => UXCamSdk.tagScreenName(name),
  setUserIdentity: id => UXCamSdk.setUserIdentity(id),
  setUserProperty: (key, value) => UXCamSdk.setUserProperty(key, value),
  logEvent: (name, properties) => UXCamSdk.logEvent(name, properties ?? null),
  occludeSensitiveView: view => UXCamSdk.occludeSensitiveView(view),
  unOccludeSensitiveView: view => UXCamSdk.unOccludeSensitiveView(view),
};
