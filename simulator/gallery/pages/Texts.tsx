import {useState} from 'react';
import {FormError} from '@/components/atoms/FormError';
import {FormLabel} from '@/components/atoms/FormLabel';
import {LabeledSegmentToggle} from '@/components/atoms/LabeledSegmentToggle';
import {LinkText} from '@/components/atoms/LinkText';
import {Text} from '@/components/common/Text';
import {TextButton} from '@/components/common/TextButton';
import {TextType} from '@/components/molecules/TappableText';
import {t} from '@/i18n/i18n';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';

export default function Texts() {
  const [tapped, setTapped] = useState('nothing yet');
  const [isOn, setIsOn] = useState(false);
  const log = (option?: string) => setTapped(option ?? 'the whole text');
  return (
    <>
      <Sample name="Text">
        <Text style={typography.title.TitleSemiBold}>something_went_wrong</Text>
        <Text>check_internet</Text>
        <Text isNotTranslated style={typography.caption.GreyMedium}>
          A caption in grey
        </Text>
      </Sample>
      <Sample name={`LinkText (tapped: ${tapped})`}>
        <LinkText
          onPress={log}
          optionStyles={{color: colors.hyperlink, textDecorationLine: 'underline'}}
          options={{privacy_policy: t('privacy_policy'), terms_of_use: t('terms_of_use')}}
        >
          by_tapping_create_account
        </LinkText>
        <LinkText mode="link" onPress={log} style={{marginTop: 12}}>
          try_again
        </LinkText>
        <LinkText disabled onPress={log} options={{timer: '42'}} style={{marginTop: 12}}>
          resend_code_sec
        </LinkText>
      </Sample>
      <Sample name="TextButton: link, normal, disabled">
        <TextButton onPress={log} type={TextType.LINK}>
          try_again
        </TextButton>
        <TextButton onPress={log}>try_again</TextButton>
        <TextButton type={TextType.DISABLED}>try_again</TextButton>
      </Sample>
      <Sample name="FormLabel and FormError">
        <FormLabel label="First name" />
        <FormLabel isFocused label="First name" />
        <FormError error="Please enter your first name" />
        <FormError error="At least 8 characters" isGreyError />
      </Sample>
      <Sample name="LabeledSegmentToggle: normal, read only, disabled, coloured">
        <LabeledSegmentToggle
          labelOff="Sitting"
          labelOn="Moving"
          labelsIsNotTranslated
          onValueChange={setIsOn}
          status="Tap to change what you are doing now"
          statusIsNotTranslated
          value={isOn}
        />
        {[false, true].map(value => (
          <LabeledSegmentToggle
            key={String(value)}
            labelOff="Sitting"
            labelOn="Moving"
            labelsIsNotTranslated
            readOnly={value}
            disabled={!value}
            style={{marginTop: 12}}
            value={value}
          />
        ))}
        <LabeledSegmentToggle
          labelOff="Sitting"
          labelOn="Moving"
          labelsIsNotTranslated
          style={{marginTop: 12}}
          thumbColor={colors.purple}
          value
        />
      </Sample>
    </>
  );
}
