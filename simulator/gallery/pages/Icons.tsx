/*
 * Lists the app's drawings set by set, each at its own size with its name below. The height of a
 * drawing is not known beforehand, so a set first renders everything in its icon group; onLayout
 * then reports the heights, and tall drawings move to a second group for pictures. Drawings made
 * in white get a coloured ground, chosen by name.
 */
import {useState} from 'react';
import {StyleSheet, Text, View} from 'react-native';
import * as assessmentDrawings from '@/assessment/drawings';
import {
  brandIcons,
  type Drawing,
  discoverImages,
  icons,
  postureTipImages,
  SVG,
  SvgIcon,
  sensorBadges,
} from '@/components/icons';
import {namedIcons} from '@/components/icons/namedIcons';
import {colors} from '@/theme/colors';
import {mapValues} from '@/utils/mapValues';

type Drawings = Record<string, Drawing>;

/**
 * The entries of namedIcons are wrapped in small components that pass the name to SvgIcon, so they
 * fit the same Drawing type as the rest. This happens once at module level: components created
 * during a render would be new types each time, and React would mount them afresh.
 */
const sets: Record<string, Drawings> = {
  icons,
  brandIcons,
  SVG,
  namedIcons: mapValues(
    namedIcons,
    (_, name): Drawing =>
      () => <SvgIcon name={name} />,
  ),
  discoverImages,
  postureTipImages,
  sensorBadges,
  assessmentDrawings,
};

export default function Icons() {
  return Object.entries(sets).map(([name, drawings]) => (
    <DrawingSet drawings={drawings} key={name} name={name} />
  ));
}

/** Points; what is higher is a picture. */
const ICON_HEIGHT = 64;

/** All drawings of a set in their own sizes: the icons first, then the pictures. */
function DrawingSet({name, drawings}: {name: string; drawings: Drawings}) {
  // Holds the names found to be taller than ICON_HEIGHT. It starts empty, and names are added but
  // not removed, so a picture stays a picture.
  const [pictureNames, setPictureNames] = useState<readonly string[]>([]);
  const all = Object.entries(drawings).sort(([one], [other]) => one.localeCompare(other, 'en'));
  const isPicture = ([drawing]: [string, Drawing]) => pictureNames.includes(drawing);

  // The height includes the padding of the dark ground, 6 points above and below: a white drawing
  // of 54 measures 66 and counts as a picture. A move to the other group mounts the drawing again
  // and brings another onLayout; returning the same array for a known name keeps that from causing
  // further updates.
  const sort = (drawing: string, height: number) => {
    if (height > ICON_HEIGHT) {
      setPictureNames(before => (before.includes(drawing) ? before : [...before, drawing]));
    }
  };

  return (
    <>
      <Text style={styles.title}>{`${name}: ${all.length}`}</Text>
      {[all.filter(entry => !isPicture(entry)), all.filter(isPicture)].map((group, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: icons and pictures
        <View key={index} style={styles.set}>
          {group.map(([drawing, Picture]) => (
            <View key={drawing} style={styles.sample}>
              <View
                onLayout={({nativeEvent}) => sort(drawing, nativeEvent.layout.height)}
                style={isWhite(drawing) && styles.dark}
              >
                <Picture />
              </View>
              <Text style={styles.name}>{drawing}</Text>
            </View>
          ))}
        </View>
      ))}
    </>
  );
}

/** Drawn in white, for a coloured button, panel or sheet. */
const isWhite = (name: string) =>
  /White|CameraBorder|^(AlertCircle|CheckYourselfFigure|IconRecordingPause|IconRedo)$|^Icon(CheckCircle|LogOut|MessageContactUs|Play|PlayFill|Trash|VibrationOn|VibrationOff)$/.test(
    name,
  );

const styles = StyleSheet.create({
  title: {padding: 12, fontSize: 18, fontWeight: '600'},
  set: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'flex-end',
    gap: 8,
    paddingHorizontal: 12,
    paddingBottom: 12,
  },
  sample: {alignItems: 'center', justifyContent: 'flex-end', minWidth: 96, padding: 8},
  dark: {backgroundColor: colors.blue_corp, padding: 6, borderRadius: 6},
  name: {marginTop: 8, fontSize: 9, color: colors.slate_grey},
});
