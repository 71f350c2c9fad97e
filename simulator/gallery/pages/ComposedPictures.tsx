/*
 * Shows one picture from the public bucket in the ways ComposedSvg can present it: alone, in a
 * border, and with a badge in two places. The samples share one set of props and change only what
 * they are about.
 */
import {useEffect} from 'react';
import {StyleSheet} from 'react-native';
import {ComposedSvg} from '@/components/common/ComposedSvg';
import {icons} from '@/components/icons/icons';
import {settings} from '@/platform/settings';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {colors} from '@/theme/colors';
import {Sample} from '../Sample';

const picture = `${settings.MSK_PUBLIC_BUCKET_URL}exercises/playlists/steadyLegs.svg`;

export default function ComposedPictures() {
  useEffect(() => {
    // Asks for the picture once, as the page appears. The answer isn't used here, and a failure
    // goes to the console without stopping the page.
    AssetsRepository.getAsset(picture).catch(console.error);
  }, []);

  // Spread first in each sample, so that props after it win. The first sample replaces the filling
  // style with a fixed 72 by 72; in the others the picture fills its container of that size.
  const look = {
    mainSvg: picture,
    svgProps: {width: '100%', height: '100%'},
    mainSvgStyle: styles.fill,
    mainSvgContainerStyle: styles.picture,
    borderStyle: styles.border,
  };
  return (
    <>
      <Sample name="The picture alone">
        <ComposedSvg {...look} mainSvgStyle={styles.picture} />
      </Sample>
      <Sample name="In its border, without a badge">
        <ComposedSvg {...look} withOverlay />
      </Sample>
      <Sample name="Badge at the top right">
        <ComposedSvg
          {...look}
          indicatorPlacement="top_right"
          secondSvg={<icons.IconCheckMark height={20} width={20} />}
        />
      </Sample>
      <Sample name="Badge at the left">
        <ComposedSvg
          {...look}
          indicatorPlacement="center_left"
          secondSvg={<icons.IconCheckMark height={20} width={20} />}
        />
      </Sample>
    </>
  );
}

const styles = StyleSheet.create({
  fill: {width: '100%', height: '100%'},
  picture: {width: 72, height: 72},
  border: {borderWidth: 2, borderColor: colors.primary},
});
