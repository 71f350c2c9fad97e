/*
 * Lets the tester replace the camera's recordings with films from the device, in two rounds.
 * Pressing a set opens the picker and stores the path under the key of that set. Submitting hands
 * the choice to the parent and moves on to the redo round, which starts with the films of the
 * first one, so only those that should differ need picking again. Without device films no list is
 * shown.
 */
import {Fragment, useState} from 'react';
import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {mediaPicker} from '@/platform/mediaPicker';
import {unawaited} from '@/utils/unawaited';
import {
  additionalTestsProgress,
  defaultAssessmentProgress,
} from '../../constants/progressTemplates';
import {getSetKey} from '../../progress/testProgress';
import {commonStyles} from './commonStyles';
import {AssessmentVideos} from './qaOptions';
import {VexaModeVideoItem} from './VexaModeVideoItem';
import {VexaQAModeButton} from './VexaQAModeButton';

/** Paths of the picked films, by test and set. */
type VideosPaths = Readonly<Record<string, string>>;

interface VexaQAModeFromPreProps {
  onSubmit: (choice: {
    useVideosFromDevice: boolean;
    videosPaths: VideosPaths;
    step: AssessmentVideos;
  }) => void;
  highActivityLevel: boolean;
}

const {INITIAL, REDO} = AssessmentVideos;

/** The name of a file without its extension; nothing when it has none. */
const videoFileRegex = /([^/\\]+)\.\w+$/;

/** Which films take the place of the camera's, first for the assessment, then for its redo. */
export function VexaQAModeFromPre({onSubmit, highActivityLevel}: VexaQAModeFromPreProps) {
  const [useVideosFromDevice, setUseVideosFromDevice] = useState(false);
  const [videosPaths, setVideosPaths] = useState<VideosPaths>({});
  const [step, setStep] = useState<AssessmentVideos>(INITIAL);

  const pick = async (videoKey: string) => {
    // A rejected pick throws here, before the state is touched, so a film chosen earlier for this
    // set stays.
    const path = await mediaPicker.pickVideo();
    // Built on the latest state, because another pick may have finished while this one was
    // waiting.
    setVideosPaths(before => ({...before, [videoKey]: path}));
  };

  const submit = () => {
    // Reports the step as it was before the change below: INITIAL on the first submit, REDO on
    // later ones.
    onSubmit({useVideosFromDevice, videosPaths, step});
    setStep(REDO);
  };

  // Spreading `false` adds nothing, so without high activity only the default tests remain.
  const tests = Object.values({
    ...defaultAssessmentProgress,
    ...(highActivityLevel && additionalTestsProgress),
  });
  // Also false without device films, as a single submit is then enough to start.
  const isFirstChoice = useVideosFromDevice && step === INITIAL;

  return (
    <View style={commonStyles.column}>
      <Text isNotTranslated style={commonStyles.title}>
        {' Starting From Pre Assessment'}
      </Text>
      <VexaQAModeButton
        onBtnPress={() => setUseVideosFromDevice(!useVideosFromDevice)}
        selected={useVideosFromDevice}
        title="Use Videos From device"
      />
      {useVideosFromDevice && (
        <>
          <Text isNotTranslated>{`Select videos for ${step} assessment`}</Text>
          {tests.map(({testKey, sets}) => (
            <Fragment key={testKey}>
              <Text isNotTranslated>{testKey}</Text>
              {sets.map(set => {
                // Needs the test as well as the set, since different tests can have sets of the
                // same side and aspect. FULL_SQUAT with side Any and aspect F gives
                // `FULL_SQUAT_Any_F`.
                const videoKey = `${testKey}_${getSetKey(set)}`;
                // Undefined until a film is picked, which leaves the item unselected and without a
                // name. For `/films/front.v1.mp4` the name shown is `front.v1`, as only the last
                // extension is cut off.
                const path = videosPaths[videoKey];
                return (
                  <VexaModeVideoItem
                    key={videoKey}
                    onPress={() => unawaited('Choosing a video', pick(videoKey))}
                    selected={path !== undefined}
                    title={`S:${set.side} A:${set.cameraAspect}`}
                    videoTitle={path?.match(videoFileRegex)?.[1]}
                  />
                );
              })}
            </Fragment>
          ))}
        </>
      )}
      <VexaQAModeButton
        isSubmit
        onBtnPress={submit}
        title={
          isFirstChoice ? 'Submit initial assessment videos' : 'Submit Start from Pre Assessment'
        }
      />
    </View>
  );
}
