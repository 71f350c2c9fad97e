import {StyleSheet, Text, View} from 'react-native';
import {
  brandIcons,
  type Drawing,
  discoverImages,
  icons,
  postureTipImages,
  SVG,
  sensorBadges,
} from '@/components/icons';
import {colors} from '@/theme/colors';

const sets: Record<string, Record<string, Drawing>> = {
  icons,
  brandIcons,
  SVG,
  discoverImages,
  postureTipImages,
  sensorBadges,
};

/** Drawn in white, for a coloured button, panel or sheet. */
const isWhite = (name: string) =>
  /White|^AlertCircle$|^Icon(CheckCircle|LogOut|MessageContactUs|Play|PlayFill|Trash|VibrationOn|VibrationOff)$/.test(
    name,
  );

export default function Icons() {
  return Object.entries(sets).map(([setName, drawings]) => (
    <View key={setName}>
      <Text style={styles.title}>
        {setName}: {Object.keys(drawings).length}
      </Text>
      <View style={styles.set}>
        {Object.entries(drawings)
          .sort(([one], [other]) => one.localeCompare(other, 'en'))
          .map(([name, Picture]) => (
            <View key={name} style={styles.sample}>
              <View style={isWhite(name) && styles.dark}>
                <Picture />
              </View>
              <Text style={styles.name}>{name}</Text>
            </View>
          ))}
      </View>
    </View>
  ));
}

const styles = StyleSheet.create({
  title: {padding: 12, fontSize: 18, fontWeight: '600'},
  set: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-start',
    gap: 8,
    paddingHorizontal: 12,
  },
  sample: {
    alignItems: 'center',
    minWidth: 96,
    padding: 8,
    borderWidth: 1,
    borderColor: colors.athens_grey,
  },
  dark: {backgroundColor: colors.blue_corp, padding: 6, borderRadius: 6},
  name: {marginTop: 8, fontSize: 9, color: colors.slate_grey},
});
