import {Pressable, StyleSheet, Text} from 'react-native';

/** Makes something happen that a page can't show by itself. No part of the library. */
export const Trigger = ({name, onPress}: {name: string; onPress: () => void}) => (
  <Pressable accessibilityRole="button" onPress={onPress} style={styles.button}>
    <Text style={styles.name}>{name}</Text>
  </Pressable>
);

const styles = StyleSheet.create({
  button: {
    alignSelf: 'flex-start',
    marginBottom: 6,
    paddingHorizontal: 12,
    paddingVertical: 8,
    borderWidth: 1,
    borderColor: '#888',
    borderRadius: 18,
  },
  name: {fontSize: 13, color: '#444'},
});
