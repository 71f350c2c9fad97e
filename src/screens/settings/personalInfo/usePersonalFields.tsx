/*
 * Builds the gender and birthday fields and gathers what the user picks in them. The caller
 * renders the fields and saves picked itself; the hook writes nothing to the user's record.
 */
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
  /**
   * Both the last date that can be picked and the date the picker starts from when there is no
   * birthday. It is not taken as the birthday until the user sets a date.
   */
  latestBirthday: Date;
  formatBirthday: (date: Date) => string;
}

/** The fields of gender and birthday, and what the user has picked in them. */
export function usePersonalFields(
  user: UserRecord | null | undefined,
  {latestBirthday, formatBirthday}: PersonalFieldsOptions,
) {
  const {t} = useTranslation();
  const [picked, setPicked] = useState<Pick<UserRecord, 'dtBd' | 'gender'>>({});
  // Picks win over the record, and fields without a pick keep following it.
  const shown = {...user, ...picked};
  const birthday = readBirthday(shown.dtBd);

  const fields = (
    <>
      <Select<Gender>
        defaultItem={GENDERS.find(known => known === shown.gender)}
        displayName="SelectGender"
        footerLabel="select_gender"
        items={GENDERS}
        label="gender_at_birth"
        labelGenerator={item => (item ? capitalize(t(item)) : '')}
        onPress={gender => setPicked({...picked, gender})}
        style={framed}
        withQueue={false}
      />
      <DatePicker
        chosenLabel={birthday ? formatBirthday(birthday) : ''}
        label="birthday"
        maxDate={latestBirthday}
        setDate={date => setPicked({...picked, dtBd: writeBirthday(date)})}
        value={birthday ?? latestBirthday}
      />
    </>
  );
  // Holds only the keys the user has touched, so the caller can spread it into an update without
  // resending the rest.
  return {fields, picked};
}
