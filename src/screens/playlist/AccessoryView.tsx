/*
 * Draws one pill with an icon and a name. With an icon address, LazyAsset gets the fallback
 * drawing as its placeholder and onError for a failure; without one, the same drawing is shown
 * directly. The name is data, not a text key, and is therefore marked as not translated.
 */
import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {icons} from '@/components/icons/icons';
import {LazyAsset} from '@/components/media/assets/LazyAsset';
import {automationIDs} from '@/constants/automationIDs';
import type {AccessoryRecord} from '@/database/playlistSchemas';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';

interface AccessoryViewProps {
  item: AccessoryRecord;
  /**
   * Goes into the test IDs alone, to tell the pills of a list apart.
   */
  index: number;
  /** The media cache lacks the icon. */
  onError: (url: string) => void;
}

const ICON_SIZE = 24;
/**
 * Made once for the module, so that renders hand on the same object and not a new one that looks
 * like a changed prop.
 */
const iconSize = {height: ICON_SIZE, width: ICON_SIZE};
const placeholder = <icons.IconFallbackAccessory {...iconSize} />;

/** A thing that the exercises need, for example a chair. */
export const AccessoryView = memo(function AccessoryView({
  item: {title, assets},
  index,
  onError,
}: AccessoryViewProps) {
  // Both branches use it, so a test finds the icon or its fallback under one ID.
  const testID = `${automationIDs.playlistAccessoryIcon}_${index}`;
  return (
    <View style={styles.pill}>
      {assets?.icon ? (
        <LazyAsset
          assetStyle={iconSize}
          onError={onError}
          placeholder={placeholder}
          svgProps={iconSize}
          testID={testID}
          url={assets.icon}
        />
      ) : (
        <SvgView svg={placeholder} testID={testID} />
      )}
      <Text
        isNotTranslated
        style={styles.title}
        testID={`${automationIDs.playlistAccessoryText}_${index}`}
      >
        {title}
      </Text>
    </View>
  );
});

const styles = StyleSheet.create({
  pill: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    paddingVertical: 6,
    paddingLeft: 8,
    paddingRight: 12,
    borderRadius: 18,
    backgroundColor: colors.grey_shade2,
  },
  title: {...typography.body_small.DarkMedium, flexShrink: 1},
});
