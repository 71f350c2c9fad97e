/*
 * Opens the country, language, gender and date pickers and shows what was chosen. The country,
 * gender and birthday live in the page's state, while the language comes from useTranslation and
 * is changed for the whole app. Choosing a language takes two steps: the list hands the choice to
 * a confirmation dialog, and changeLanguage is called when that dialog closes with a choice. The
 * dialog hooks return elements that the page has to render itself, which it does at the end.
 */
import {useState} from 'react';
import {Text} from '@/components/common/Text';
import {DatePicker} from '@/components/dialogs/DatePicker';
import {Select} from '@/components/dialogs/Select';
import {useCountryDialog} from '@/components/dialogs/useCountryDialog';
import {useLanguageConfirmationDialog} from '@/components/dialogs/useLanguageConfirmationDialog';
import {useLanguageDialog} from '@/components/dialogs/useLanguageDialog';
import {changeLanguage} from '@/i18n/i18n';
import {useTranslation} from '@/i18n/useTranslation';
import {getLanguageFromCode, type LanguageOption} from '@/utils/languages';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

/**
 * Also the source of the defaultItem "female" below, so that value must stay in this list.
 */
const GENDERS = ['male', 'female'];

export default function Pickers() {
  const {language} = useTranslation();
  const [country, setCountry] = useState('US');
  const [gender, setGender] = useState<string>();
  // Months count from 0 in this constructor, so 4 means May.
  const [birthday, setBirthday] = useState(new Date(1984, 4, 10));
  const countries = useCountryDialog(country, chosen => setCountry(chosen.isoCode2));
  // onClose may come without a choice, and then the language stays as it was.
  const confirmation = useLanguageConfirmationDialog({
    onClose: chosen => chosen && changeLanguage(chosen.code),
  });
  // Choosing the language already in use asks nothing, since there is nothing to confirm.
  const languages = useLanguageDialog(language, (chosen: LanguageOption) => {
    if (chosen.code !== language) {
      // The data is set before the dialog is opened, so that it has both languages to show. A code
      // without a known language gives null for the source.
      confirmation.setData({
        sourceLanguage: getLanguageFromCode(language) ?? null,
        destinationLanguage: chosen,
      });
      confirmation.toggleDialog(true);
    }
  });

  return (
    <>
      <Sample name="Lists: countries with a search; languages with a question after the choice">
        <Trigger name={`Country: ${country}`} onPress={() => countries.toggleModal(true)} />
        <Trigger name={`Language: ${language}`} onPress={() => languages.toggleModal(true)} />
      </Sample>
      <Sample name="Select: without a choice at first, with one, disabled">
        <Select
          displayName="Gender"
          footerLabel="select_gender"
          items={GENDERS}
          label="gender_at_birth"
          labelGenerator={item => item ?? '-'}
          onPress={setGender}
        />
        <Text isNotTranslated>{`Chosen: ${gender ?? 'nothing yet'}`}</Text>
        {[false, true].map(disabled => (
          <Select
            defaultItem="female"
            disabled={disabled}
            displayName={`Gender, ${disabled}`}
            footerLabel="select_gender"
            items={GENDERS}
            key={String(disabled)}
            label="gender_at_birth"
            labelGenerator={item => item ?? '-'}
            style={{marginTop: 16}}
          />
        ))}
      </Sample>
      <Sample name="DatePicker">
        <DatePicker
          chosenLabel={birthday.toLocaleDateString(language)}
          label="birthday"
          setDate={setBirthday}
          value={birthday}
        />
      </Sample>
      {countries.list}
      {languages.list}
      {confirmation.dialog}
    </>
  );
}
