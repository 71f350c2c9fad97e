import type {ReactNode} from 'react';
import {StyleSheet, Text, View} from 'react-native';

/** One state of a component, with its name above it. */
export function Sample({name, children}: {name: string; children: ReactNode}) {
  return (
    <View style={styles.sample}>
      <Text style={styles.name}>{name}</Text>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  sample: {paddingHorizontal: 24, paddingVertical: 10},
  name: {marginBottom: 6, fontSize: 11, color: '#888'},
});
