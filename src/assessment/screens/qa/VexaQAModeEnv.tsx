/*
 * Lets the tester switch between Dev and Mocked and hands the choice over on submit. The selection
 * lives in the state of this component, so pressing a choice only marks it, and the parent learns
 * nothing before the submit button. It starts as Dev, so submitting without a choice yields `DEV`.
 */
import {useState} from 'react';
import {View} from 'react-native';
import {Text} from '@/components/common/Text';
import {commonStyles} from './commonStyles';
import {EnvOptions} from './qaOptions';
import {VexaQAModeButton} from './VexaQAModeButton';

/** Whether recordings go to the service. */
export function VexaQAModeEnv({onSubmit}: {onSubmit: (env: EnvOptions) => void}) {
  const [env, setEnv] = useState<EnvOptions>(EnvOptions.DEV);
  return (
    <View style={commonStyles.centeredColumn}>
      <Text isNotTranslated style={commonStyles.title}>
        Choose Vexa Env To Use
      </Text>
      <View style={commonStyles.row}>
        <VexaQAModeButton
          onBtnPress={() => setEnv(EnvOptions.DEV)}
          selected={env === EnvOptions.DEV}
          title="Dev"
        />
        <VexaQAModeButton
          onBtnPress={() => setEnv(EnvOptions.MOCKED)}
          selected={env === EnvOptions.MOCKED}
          title="Mocked"
        />
      </View>
      <VexaQAModeButton isSubmit onBtnPress={() => onSubmit(env)} title="Submit Env to Use" />
    </View>
  );
}
