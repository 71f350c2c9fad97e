import {useState} from 'react';
import {Loader} from '@/components/atoms/Loader';
import {ActionButton} from '@/components/common/ActionButton';
import {ButtonTypes} from '@/components/common/actionButtonLooks';
import {LinkButton} from '@/components/common/LinkButton';
import {VexaActionButton} from '@/components/common/VexaActionButton';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {Button} from '@/components/molecules/Button';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';

const modes = ['primary', 'secondary', 'text'] as const;

export default function Buttons() {
  const [isBlocked, setIsBlocked] = useState<'light' | 'dark' | undefined>();
  const block = (mode: 'light' | 'dark') => {
    setIsBlocked(mode);
    setTimeout(() => setIsBlocked(undefined), 2000);
  };
  return (
    <>
      {modes.map(mode => (
        <Sample key={mode} name={`Button ${mode}: idle, pressed, disabled, loading`}>
          <Button mode={mode} onPress={() => block('light')} style={{marginBottom: 8}}>
            try_again
          </Button>
          <Button focused mode={mode} onPress={() => block('dark')} style={{marginBottom: 8}}>
            try_again
          </Button>
          <Button disabled mode={mode} onPress={() => {}} style={{marginBottom: 8}}>
            try_again
          </Button>
          <Button loading={{status: true, title: 'refreshing'}} mode={mode} onPress={() => {}}>
            try_again
          </Button>
        </Sample>
      ))}
      <Sample name="Button in its owner's colours, with elements around a long title">
        <Button
          customButtonColor={colors.purple}
          isNotTranslated
          leading={<Loader darkMode />}
          onPress={() => {}}
        >
          A long title that needs more than one line
        </Button>
      </Sample>
      {Object.values(ButtonTypes).map(type => (
        <Sample key={type} name={`ActionButton ${type}`}>
          <ActionButton
            btnTextStyle={type.startsWith('Error') && {color: colors.dark_text}}
            onPress={() => {}}
            style={{alignSelf: 'flex-start'}}
            type={type}
          >
            try_again
          </ActionButton>
        </Sample>
      ))}
      <Sample name="LinkButton">
        <LinkButton
          buttonAction={() => {}}
          buttonTitle="try_again"
          buttonType="StretchNoIcon"
          linkAction={() => {}}
          linkTitle="contact_support"
        />
      </Sample>
      <Sample name="VexaActionButton: idle, disabled, loading">
        {[{}, {disabled: true}, {loading: {status: true, title: 'Loading'}}].map((state, index) => (
          <VexaActionButton
            // biome-ignore lint/suspicious/noArrayIndexKey: a fixed list
            key={index}
            buttonContainerStyle={{backgroundColor: colors.light_grey2, marginBottom: 8}}
            buttonText="Check my position"
            buttonTextStyle={typography.body_large.BlueSemiBold}
            onPress={() => {}}
            {...state}
          />
        ))}
      </Sample>
      <BlockingLoader
        darkMode={isBlocked === 'dark'}
        text="Checking your sensor"
        textIsNotTranslated
        visible={isBlocked !== undefined}
      />
    </>
  );
}
