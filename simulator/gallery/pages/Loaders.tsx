/*
 * Shows the loaders on light and dark grounds, and the blocking one on demand. Loader and
 * TextLoader are in the page all the time, while BlockingLoader is a single element whose props
 * come from the trigger pressed last. A timeout hides it again.
 */
import {type ComponentProps, useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';
import {TextLoader} from '@/components/molecules/TextLoader';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {Sample} from '../Sample';
import {Trigger} from '../Trigger';

type BlockingLoaderProps = ComponentProps<typeof BlockingLoader>;

/**
 * An empty object is a valid choice here, as the page tells "hidden" by undefined and not by a
 * lack of props.
 */
const blockingLoaders: Record<string, BlockingLoaderProps> = {
  'Light, without a text': {},
  'Light, with a text': {text: 'application_update'},
  Dark: {text: 'application_update', darkMode: true},
  Opaque: {text: 'application_update', isTransparent: false},
};

export default function Loaders() {
  const [shown, setShown] = useState<BlockingLoaderProps>();
  const block = (props: BlockingLoaderProps) => {
    setShown(props);
    // The page has no other way to hide the loader, so each press must also plan its end.
    setTimeout(() => setShown(undefined), 2000);
  };
  // While shown is undefined, the spread adds no props. visible stands after the spread, so it
  // would win over a visible among the chosen props.
  return (
    <>
      <Sample name="Loader">
        <View style={styles.row}>
          <Loader />
          <View style={styles.dark}>
            <Loader darkMode />
          </View>
        </View>
      </Sample>
      <Sample name="TextLoader">
        <View style={styles.row}>
          <TextLoader color={colors.primary}>refreshing</TextLoader>
          <View style={styles.dark}>
            <TextLoader style={typography.body_large.WhiteMedium}>refreshing</TextLoader>
          </View>
        </View>
      </Sample>
      <Sample name="BlockingLoader in its OverlayModal, for 2 seconds">
        {Object.entries(blockingLoaders).map(([name, props]) => (
          <Trigger key={name} name={name} onPress={() => block(props)} />
        ))}
      </Sample>
      <BlockingLoader {...shown} visible={shown !== undefined} />
    </>
  );
}

const styles = StyleSheet.create({
  row: {flexDirection: 'row', alignItems: 'center', gap: 24},
  dark: {padding: 12, borderRadius: 12, backgroundColor: colors.dark_text},
});
