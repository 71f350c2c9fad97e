/*
 * Plays the animation components and loads remote media of several kinds. One state name drives
 * both sequence players and one share drives both flow players, so each pair can be compared on
 * the same input. The media part is separate: CachedMedia asks AssetsRepository for the files,
 * while LazyAsset elements are given the same URLs.
 */
import {useEffect, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {personAnimation, splashAnimation} from '@/assets/animations';
import {LazyAsset} from '@/components/media';
import {
  AnimationFlow,
  AnimationSequence,
  AnimationSequenceLoop,
  AnimationSingle,
} from '@/components/media/animations';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {colors} from '@/theme/colors';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

/**
 * Builds an absolute URL on the origin that serves the page, for example the origin followed by
 * /media/cat.png. It is called while the module loads, so window.location must exist by then.
 */
const media = (name: string) => `${window.location.origin}/media/${name}`;
const MEDIA = [
  'cat.png',
  'exercises/playlists/steadyLegs.svg',
  'person.lottie.json',
  'missing.png',
].map(media);

/**
 * These names are passed as markers to both sequence players, so they have to match markers in
 * personAnimation.
 */
const STATES = ['regular', 'slouch', 'upright'];

/** The same file as states without loops. */
const onceAnimation = {
  ...personAnimation,
  markers: personAnimation.markers.filter(({cm}) => cm !== 'loop'),
};

export default function Media() {
  const [state, setState] = useState('slouch');
  // Both flow players get this same value. The first is given a duration of 600 and allowBackward
  // false, so going from 0.25 to 0.13 is where the two can differ.
  const [share, setShare] = useState(0.25);
  return (
    <>
      <Sample name={`AnimationSequenceLoop and AnimationSequence: ${state}`}>
        <View style={styles.row}>
          <AnimationSequenceLoop marker={state} source={personAnimation} style={styles.half} />
          <AnimationSequence marker={state} source={onceAnimation} style={styles.half} />
        </View>
        <View style={styles.row}>
          {STATES.map(name => (
            <Trigger key={name} name={name} onPress={() => setState(name)} />
          ))}
        </View>
      </Sample>
      <Sample name={`AnimationFlow at ${share}, by progress and played`}>
        <View style={styles.row}>
          <AnimationFlow
            allowBackward={false}
            duration={600}
            hasDefaultValue
            source={personAnimation}
            style={styles.half}
            value={share}
          />
          <AnimationFlow
            source={personAnimation}
            style={styles.half}
            useDirectProgress
            value={share}
          />
        </View>
        <View style={styles.row}>
          {[0, 0.13, 0.25].map(value => (
            <Trigger key={value} name={String(value)} onPress={() => setShare(value)} />
          ))}
        </View>
      </Sample>
      <Sample name="AnimationSingle: the splash">
        <AnimationSingle
          isLoop
          resizeMode="center"
          source={splashAnimation}
          style={styles.splash}
        />
      </Sample>
      <Sample name="LazyAsset: picture, drawing, animation, and one that is missing">
        <CachedMedia />
      </Sample>
    </>
  );
}

function CachedMedia() {
  // Runs once after mounting, as the dependency list is empty and MEDIA is fixed at module level.
  useEffect(() => {
    for (const url of MEDIA) {
      // Each request has its own catch, so a failed one, such as that for a missing file, neither
      // becomes an unhandled rejection nor holds up the others.
      AssetsRepository.getAsset(url).catch(() => {});
    }
  }, []);
  return (
    <View style={styles.row}>
      {MEDIA.map(url => (
        <LazyAsset
          assetStyle={styles.medium}
          key={url}
          lottieProps={{loop: true}}
          placeholder={<View style={styles.placeholder} />}
          style={styles.medium}
          svgProps={{width: 75, height: 75}}
          url={url}
        />
      ))}
    </View>
  );
}

/**
 * The placeholder has the same 75 by 75 size as the medium style, so the row keeps its layout when
 * an asset takes its place.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'space-between'},
  half: {width: 160, height: 190},
  splash: {height: 200},
  medium: {width: 75, height: 75},
  placeholder: {width: 75, height: 75, borderRadius: 8, backgroundColor: colors.athens_grey},
});
