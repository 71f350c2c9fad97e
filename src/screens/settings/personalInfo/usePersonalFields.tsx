import {useState} from 'react';
import {DatePicker} from '@/components/dialogs/DatePicker';
import {framed} from '@/components/dialogs/PickerField';
import {Select} from '@/components/dialogs/Select';
import {useTranslation} from '@/i18n/useTranslation';
import type {UserRecord} from '@/stores/user/UserRecord';
import {readBirthday, writeBirthday} from '@/utils/birthday';
import {capitalize} from '@/utils/texts';

/** The user's record keeps the keys of their texts. */
const GENDERS = ['male', 'female'] as const;
type Gender = (typeof GENDERS)[number];

interface PersonalFieldsOptions {
  latestBirthday: Date;
  formatBirthday: (date: Date) => string;
}

/** The fields of gender and birthday, and what they say for the user's record. */
export function usePersonalFields(
  user: UserRecord | null | undefined,
  {latestBirthday, formatBirthday}: PersonalFieldsOptions,
) {
  const {t} = useTranslation();
  const [birthday, setBirthday] = useState(() => readBirthday(user?.dtBd));
  const [gender, setGender] = useState(() => GENDERS.find(known => known === user?.gender));

  const fields = (
    <>
      <Select<Gender>
        defaultItem={gender}
        displayName="SelectGender"
        footerLabel="select_gender"
        items={GENDERS}
        label="gender_at_birth"
        labelGenerator={item => (item ? capitalize(t(item)) : '')}
        onPress={setGender}
        style={framed}
        withQueue={false}
      />
      <DatePicker
        chosenLabel={birthday ? formatBirthday(birthday) : ''}
        label="birthday"
        maxDate={latestBirthday}
        setDate={setBirthday}
        value={birthday ?? latestBirthday}
      />
    </>
  );
  /** What nobody has told must not become a fact on the server. */
  const known = {
    ...(birthday && {dtBd: writeBirthday(birthday)}),
    ...(gender && {gender}),
  };
  return {fields, known};
}
