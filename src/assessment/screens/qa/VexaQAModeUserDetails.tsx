/*
 * Asks whether the user of the app or a made-up one is assessed. The outer component switches
 * between a plain list of the given details and a form, and both end in the same `onSubmit`: the
 * list calls it without an argument, the form with a complete `ManualUser`. The form keeps its
 * fields in its own state, so switching to the app's user and back discards what was typed.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {VexaActivityLevel} from '../../constants/vocabulary';
import type {GivenUserDetails} from '../../progress/userDetails';
import {commonStyles} from './commonStyles';
import {UserGenderOptions} from './qaOptions';
import {VexaModeTextInput} from './VexaModeTextInput';
import {VexaQAModeButton} from './VexaQAModeButton';
import {VexaQAModeDetailsView} from './VexaQAModeDetailsView';

/** Somebody whom the tester has made up. */
export interface ManualUser {
  userId: string;
  /**
   * The activity level is required here, because the screen passes it on without checking for a
   * missing one.
   */
  userDetails: GivenUserDetails & {activity_level: VexaActivityLevel};
}

interface VexaQAModeUserDetailsProps {
  /** Without a user: the one of the app is assessed. */
  onSubmit: (user?: ManualUser) => void;
  /**
   * Only displayed: the parent already has the id and the details, so `Continue` does not hand
   * them back.
   */
  OBUserId: string;
  OBUserDetails: GivenUserDetails;
}

const {HIGH, LOW} = VexaActivityLevel;

/** Who is assessed. */
export function VexaQAModeUserDetails({
  onSubmit,
  OBUserId,
  OBUserDetails,
}: VexaQAModeUserDetailsProps) {
  // Starts with the app's user, so `Continue` alone is enough to assess them.
  const [isManual, setIsManual] = useState(false);
  return (
    <View style={commonStyles.column}>
      <Text isNotTranslated style={commonStyles.title}>
        User Details
      </Text>
      <View style={commonStyles.row}>
        <VexaQAModeButton
          onBtnPress={() => setIsManual(true)}
          selected={isManual}
          title="Manual user details"
        />
        <VexaQAModeButton
          onBtnPress={() => setIsManual(false)}
          selected={!isManual}
          title="Use user details"
        />
      </View>
      {isManual ? (
        <ManualDetails onSubmit={onSubmit} />
      ) : (
        <>
          <VexaQAModeDetailsView title="User Id" value={OBUserId} />
          <VexaQAModeDetailsView title="User Weight" value={OBUserDetails.weight} />
          <VexaQAModeDetailsView title="User Height" value={OBUserDetails.height} />
          <VexaQAModeDetailsView title="User Activity Level" value={OBUserDetails.activity_level} />
          <VexaQAModeDetailsView title="User Gender" value={OBUserDetails.gender} />
          <VexaQAModeButton isSubmit onBtnPress={() => onSubmit()} title="Continue" />
        </>
      )}
    </View>
  );
}

function ManualDetails({onSubmit}: {onSubmit: (user: ManualUser) => void}) {
  // The prompts are real values, not placeholders. An untouched id field is submitted as the text
  // `Enter User Id`.
  const [userId, setUserId] = useState('Enter User Id');
  const [weight, setWeight] = useState('Enter User weight');
  const [height, setHeight] = useState('Enter User height');
  // Kept in the words shown on the buttons, `female` or `male`. The test of the screen finds `M`
  // in the progress, so the conversion comes after the submit.
  const [gender, setGender] = useState<UserGenderOptions>(UserGenderOptions.FEMALE);
  const [activityLevel, setActivityLevel] = useState<VexaActivityLevel>(LOW);

  // Weight and height stay texts until here, so that the fields can hold whatever is being typed.
  // `Number('70')` gives 70, an emptied field gives 0, and an untouched prompt gives NaN. Nothing
  // is rejected at this point; whoever receives the user has to cope with 0 and NaN.
  const submit = () =>
    onSubmit({
      userId,
      userDetails: {
        gender,
        height: Number(height),
        weight: Number(weight),
        activity_level: activityLevel,
      },
    });

  return (
    <>
      <VexaModeTextInput description="User Id" onInputChange={setUserId} value={userId} />
      <VexaModeTextInput description="User weight" onInputChange={setWeight} value={weight} />
      <VexaModeTextInput description="User height" onInputChange={setHeight} value={height} />
      <Text isNotTranslated>{' Select Gender'}</Text>
      <View style={commonStyles.row}>
        {Object.values(UserGenderOptions).map(option => (
          <VexaQAModeButton
            key={option}
            onBtnPress={() => setGender(option)}
            selected={gender === option}
            title={option}
          />
        ))}
      </View>
      <VexaQAModeButton
        onBtnPress={() => setActivityLevel(activityLevel === HIGH ? LOW : HIGH)}
        selected={activityLevel === HIGH}
        title="User ActivityLevel is High"
      />
      <VexaQAModeDetailsView title="User Activity Level" value={activityLevel} />
      <VexaQAModeButton isSubmit onBtnPress={submit} title="Submit User details" />
    </>
  );
}
