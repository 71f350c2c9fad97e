import {useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {useSafeAreaInsets} from 'react-native-safe-area-context';
import {Text} from '@/components/common/Text';
import {DatePicker} from '@/components/dialogs/DatePicker';
import {framed} from '@/components/dialogs/PickerField';
import {Select} from '@/components/dialogs/Select';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {Button} from '@/components/molecules/Button';
import {IS_ORVELLO, TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {useTranslation} from '@/i18n/useTranslation';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {readBirthday, writeBirthday} from '@/utils/birthday';
import {getDate17Years11MonthsAgo, getFormattedDate} from '@/utils/dateUtils';
import {localeEnum} from '@/utils/languages';
import {capitalize} from '@/utils/texts';
import {unawaited} from '@/utils/unawaited';
import {SelectHeight} from './SelectHeight';
import {SelectWeight} from './SelectWeight';

/** The user's record keeps the keys of their texts. */
const GENDERS = ['male', 'female'] as const;
type Gender = (typeof GENDERS)[number];

/** Changes count from "Save" on. */
export const PersonalInfo = withStores(function PersonalInfo({store}: StoreProps) {
  const navigation = useNavigation();
  const {bottom} = useSafeAreaInsets();
  const {t} = useTranslation();
  const {currentUser, updateUser} = store.userStore;

  const [latestBirthday] = useState(() => (IS_ORVELLO ? new Date() : getDate17Years11MonthsAgo()));
  const [birthday, setBirthday] = useState(() => readBirthday(currentUser?.dtBd));
  const [gender, setGender] = useState(() => GENDERS.find(known => known === currentUser?.gender));
  const [{weight, unitWeight}, setWeight] = useState({
    weight: currentUser?.weight,
    unitWeight: currentUser?.unitWeight ?? 'lbs',
  });
  const [{height, unitHeight}, setHeight] = useState({
    height: currentUser?.height,
    unitHeight: currentUser?.unitHeight ?? 'cm',
  });

  const save = () => {
    const changes = {
      // What nobody has told must not become a fact on the server.
      ...(birthday && {dtBd: writeBirthday(birthday)}),
      ...(gender && {gender}),
      weight,
      unitWeight,
      height,
      unitHeight,
    };
    unawaited('The personal information was not saved', updateUser(changes));
    if (navigation.canGoBack()) {
      navigation.goBack();
    }
  };

  return (
    <View style={styles.screen}>
      <ScrollView contentContainerStyle={styles.page}>
        <Text accessibilityRole="header" style={styles.title}>
          tell_us_about_yourself
        </Text>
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
          chosenLabel={
            birthday ? getFormattedDate(birthday, 'd MMMM yyyy', localeEnum[store.language]) : ''
          }
          label="birthday"
          maxDate={latestBirthday}
          setDate={setBirthday}
          value={birthday ?? latestBirthday}
        />
        <SelectWeight
          onSet={(value, unit) => setWeight({weight: value, unitWeight: unit})}
          unit={unitWeight}
          value={weight}
        />
        <SelectHeight
          onSet={(value, unit) => setHeight({height: value, unitHeight: unit})}
          unit={unitHeight}
          value={height}
        />
      </ScrollView>
      <Button onPress={save} style={[styles.save, {bottom: bottom + TAB_BAR_HEIGHT}]}>
        save
      </Button>
    </View>
  );
});

const styles = StyleSheet.create({
  screen: {flex: 1, backgroundColor: colors.white},
  // The last field can be scrolled out from under the button.
  page: {gap: 16, paddingTop: 16, paddingHorizontal: 24, paddingBottom: 160},
  title: {...typography.title.DarkSemiBold, marginBottom: 8},
  save: {position: 'absolute', right: 24, minWidth: 140},
});
