/*
 * Lets the user edit gender, birthday, weight and height, and sends the edits together on "Save".
 * Each kind of edit gathers in local state, picked for the first two fields and measured for the
 * others, and is laid over the stored user for display. The stored user itself changes only
 * through updateUser.
 */
import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {StyleSheet} from 'react-native';
import {Text} from '@/components/common/Text';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {FootedPage} from '@/components/templates/FootedPage';
import {IS_ORVELLO} from '@/constants/appConstants';
import type {UserRecord} from '@/stores/user/UserRecord';
import {typography} from '@/theme/typography';
import {getDate17Years11MonthsAgo, getFormattedDate} from '@/utils/dateUtils';
import {localeEnum} from '@/utils/languages';
import {unawaited} from '@/utils/unawaited';
import {SelectHeight} from './SelectHeight';
import {SelectWeight} from './SelectWeight';
import {usePersonalFields} from './usePersonalFields';

type Measures = Pick<UserRecord, 'weight' | 'unitWeight' | 'height' | 'unitHeight'>;

/** Changes count from "Save" on. */
export const PersonalInfo = withStores(function PersonalInfo({store}: StoreProps) {
  const navigation = useNavigation();
  const {currentUser, updateUser} = store.userStore;

  // Computed once per mount, so the limit stays the same between renders.
  const [latestBirthday] = useState(() => (IS_ORVELLO ? new Date() : getDate17Years11MonthsAgo()));
  const {fields, picked} = usePersonalFields(currentUser, {
    latestBirthday,
    formatBirthday: date => getFormattedDate(date, 'd MMMM yyyy', localeEnum[store.language]),
  });
  // Empty until a sheet is confirmed with OK. A value and its unit are set together, and the
  // spread in onSet keeps the other measure.
  const [measured, setMeasured] = useState<Measures>({});
  const {weight, unitWeight, height, unitHeight} = {...currentUser, ...measured};
  // Stand in for units that are missing in the record. They go along with each save, so a user
  // without units gets 'lbs' and 'cm' stored even if only the birthday was changed.
  const units = {unitWeight: unitWeight ?? 'lbs', unitHeight: unitHeight ?? 'cm'};

  const save = () => {
    // Only what was changed here: another phone may have changed the rest meanwhile.
    const changes = {...picked, ...measured, ...units};
    // The page doesn't wait for the update to finish: it closes at once, also when the phone is
    // offline.
    unawaited('Saving the personal information', updateUser(changes));
    // A second tap must not lead back from the next page, too.
    if (navigation.isFocused() && navigation.canGoBack()) {
      navigation.goBack();
    }
  };

  return (
    <FootedPage
      contentStyle={styles.page}
      foot={
        <Button onPress={save} style={styles.save}>
          save
        </Button>
      }
    >
      <Text accessibilityRole="header" style={styles.title}>
        tell_us_about_yourself
      </Text>
      {fields}
      <SelectWeight
        onSet={(value, unit) => setMeasured({...measured, weight: value, unitWeight: unit})}
        unit={units.unitWeight}
        value={weight}
      />
      <SelectHeight
        onSet={(value, unit) => setMeasured({...measured, height: value, unitHeight: unit})}
        unit={units.unitHeight}
        value={height}
      />
    </FootedPage>
  );
});

const styles = StyleSheet.create({
  page: {gap: 16, paddingVertical: 16, paddingHorizontal: 24},
  title: {...typography.title.DarkSemiBold, marginBottom: 8},
  save: {alignSelf: 'flex-end', minWidth: 140},
});
