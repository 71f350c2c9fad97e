import {StyleSheet, Text, View} from 'react-native';
import {colors} from '@/theme/colors';

/** A group of colours comes as one entry for each of them. */
const swatches = Object.entries(colors).flatMap(([name, color]) =>
  typeof color === 'string'
    ? [[name, color] as const]
    : Object.entries(color).map(([part, shade]) => [`${name}.${part}`, shade] as const),
);

/** Every colour of the brand by name. */
const Colours = () => (
  <View style={styles.sheet}>
    {swatches.map(([name, color]) => (
      <View key={name} style={styles.entry}>
        <View style={[styles.swatch, {backgroundColor: color}]} />
        <Text style={styles.name}>{name}</Text>
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  sheet: {flexDirection: 'row', flexWrap: 'wrap', padding: 12, gap: 8},
  entry: {width: 110},
  swatch: {height: 40, borderRadius: 8, borderWidth: 1, borderColor: '#ddd'},
  name: {fontSize: 10},
});

export default Colours;
