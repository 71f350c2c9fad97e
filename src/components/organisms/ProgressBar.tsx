import {memo} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {useCatalogueText} from '@/components/common/useCatalogueText';
import {
  ProgressBarMolecule,
  type ProgressBarMoleculeProps,
} from '@/components/molecules/ProgressBarMolecule';
import type {KeyOrText} from '@/i18n/i18n';
import {typography} from '@/theme/typography';

interface ProgressBarProps extends Omit<ProgressBarMoleculeProps, 'label'> {
  title: string;
  /** The title is a text already, not a catalogue key. */
  isTitleTranslated?: boolean;
}

export const ProgressBar = memo(function ProgressBar({
  title,
  isTitleTranslated = false,
  ...bars
}: ProgressBarProps & KeyOrText<'title', 'isTitleTranslated'>) {
  const label = useCatalogueText({children: title, isNotTranslated: isTitleTranslated});
  return (
    <View>
      <Text isNotTranslated={isTitleTranslated} style={styles.title}>
        {title}
      </Text>
      <ProgressBarMolecule {...bars} label={String(label)} />
    </View>
  );
});

const styles = StyleSheet.create({
  title: {...typography.body_medium.DarkSemiBold, marginBottom: 8},
});
