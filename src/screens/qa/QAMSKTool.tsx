import {observer} from 'mobx-react-lite';
import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Select} from '@/components/dialogs/Select';
import {showSystemAlert} from '@/platform/systemAlert';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {getErrorMessage} from '@/utils/getErrorMessage';
import {findCurrent} from '@/utils/lists';
import {FIRST_PRESET, PRESET_PLANS, type PresetPlan} from './presetPlans';
import {SmallButton} from './SmallButton';

const DIFFICULTIES = ['low', 'medium', 'high'] as const;
type Difficulty = (typeof DIFFICULTIES)[number];

export interface PlanToolProps {
  carePlanStore: CarePlanStore;
  isOnline: boolean;
}

/** Puts a tester's account on any plan, block or playlist. */
export const QAMSKTool = observer(function QAMSKTool({carePlanStore, isOnline}: PlanToolProps) {
  const {carePlan, isFetching, setFetching, refreshCPAndPL, resetTo, switchCP} = carePlanStore;
  const [difficulty, setDifficulty] = useState<Difficulty>('low');
  const [error, setError] = useState('');

  const blocks = carePlan?.blocks ?? [];
  const block = findCurrent(blocks) ?? blocks.at(-1);
  const playlists = block?.playlists ?? [];
  const field = [styles.field, isFetching && styles.waiting];

  /** Shows the plan as the server has changed it. False when the server refused. */
  const change = async (request: () => Promise<unknown>): Promise<boolean> => {
    setError('');
    setFetching(true);
    try {
      await request();
    } catch (reason) {
      setFetching(false);
      setError(getErrorMessage(reason));
      return false;
    }
    void refreshCPAndPL(isOnline, true);
    return true;
  };

  const switchPlan = async ({name, presentationId, areaId}: PresetPlan) => {
    if (await change(() => switchCP(difficulty, presentationId, areaId))) {
      showSystemAlert(
        name,
        `Presentation: ${presentationId}\nArea: ${areaId}\nDifficulty: ${difficulty}`,
      );
    }
  };

  const refresh = () => {
    setError('');
    void refreshCPAndPL(true, true);
  };

  const clearAssets = async () => {
    setError('');
    try {
      await AssetsRepository.clearRepository();
    } catch (reason) {
      setError(getErrorMessage(reason));
    }
    void refreshCPAndPL(true);
  };

  return (
    <View style={styles.panel}>
      <View style={styles.row}>
        <View style={styles.half}>
          <Select
            defaultItem={PRESET_PLANS.find(({name}) => name === carePlan?.name) ?? FIRST_PRESET}
            displayName="care_plan"
            footerLabel="select_care_plan"
            items={PRESET_PLANS}
            label="care_plan"
            labelGenerator={describePreset}
            onPress={switchPlan}
            style={field}
          />
        </View>
        <View style={styles.half}>
          <Select
            defaultItem={difficulty}
            displayName="difficulty"
            footerLabel="select_difficulty"
            items={DIFFICULTIES}
            label="difficulty"
            labelGenerator={String}
            onPress={setDifficulty}
            style={field}
          />
        </View>
      </View>
      {block && (
        <Select
          defaultItem={block}
          displayName="block"
          footerLabel="select_block"
          items={blocks}
          label="block"
          labelGenerator={shown => shown?.code ?? ''}
          onPress={({id}) => change(() => resetTo(id))}
          style={field}
        />
      )}
      {playlists.length > 0 && (
        <Select
          defaultItem={findCurrent(playlists) ?? playlists.at(-1)}
          displayName="playlist"
          footerLabel="select_playlist"
          items={playlists}
          label="playlist"
          labelGenerator={shown => (shown ? `${shown.ordinal} ${shown.name}` : '')}
          onPress={({id}) => change(() => resetTo(id))}
          style={field}
        />
      )}
      <View style={styles.row}>
        <SmallButton onPress={refresh} style={styles.half} title="Refresh CP" />
        <SmallButton onPress={clearAssets} style={styles.half} title="CLEAR ASSETS" />
      </View>
      {error !== '' && (
        <Text isNotTranslated accessibilityRole="alert" style={typography.caption.RedMedium}>
          {error}
        </Text>
      )}
    </View>
  );
});

const describePreset = (preset: PresetPlan | undefined): string =>
  preset ? `${preset.name}\nP: ${preset.presentationId}, A: ${preset.areaId}` : '';

const styles = StyleSheet.create({
  panel: {gap: 8, paddingHorizontal: 16, paddingBottom: 8},
  row: {flexDirection: 'row', gap: 8},
  half: {flex: 1},
  field: {
    paddingLeft: 12,
    paddingVertical: 4,
    borderRadius: 8,
    backgroundColor: colors.grey_light1,
  },
  waiting: {backgroundColor: colors.grey},
});
