import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {DatePicker} from '@/components/dialogs/DatePicker';
import {TextField} from '@/components/fields/TextField';
import {Button} from '@/components/molecules/Button';
import {MAX_GOAL} from '@/constants/postureConstants';
import type {QaStatsInput} from '@/database/resolutions/intervalData';
import {typography} from '@/theme/typography';
import {getStartOfDay, parseDate, toLocalDate} from '@/utils/dateUtils';
import {validateGoalSelection} from '@/utils/goalLadder';

/** The most that can be typed, in minutes: just enough to exceed every goal. */
const MAX_MINUTES = MAX_GOAL + 10;

const inputs = [
  {name: 'upTime', controlID: 'debugInputUp'},
  {name: 'slouchTime', controlID: 'debugInputSlouch'},
  {name: 'goal', controlID: 'debugInputGoal'},
] as const;

type Texts = Partial<Record<(typeof inputs)[number]['name'], string>>;

/** A panel with which testers fill a day's statistics without wearing the sensor. */
export function useQaTrainingGenerator(
  isShown: boolean,
  save: (stats: QaStatsInput) => Promise<void>,
  refresh: () => Promise<unknown>,
  dayId = getStartOfDay(),
) {
  const [isExpanded, setIsExpanded] = useState(false);
  const [isSaving, setIsSaving] = useState(false);
  const [texts, setTexts] = useState<Texts>({});
  const [shownDay, setShownDay] = useState(dayId);
  const [chosenDay, setChosenDay] = useState(dayId);
  if (shownDay !== dayId) {
    setShownDay(dayId);
    setChosenDay(dayId);
  }
  const date = toLocalDate(chosenDay);

  const submit = async () => {
    const saved = save({
      startDate: chosenDay,
      upTimeInSec: readSeconds(texts.upTime),
      slouchTimeInSec: readSeconds(texts.slouchTime),
      vibrationCounter: 0,
      goal: validateGoalSelection(Number.parseFloat(texts.goal ?? '')),
    });
    setTexts({});
    setIsSaving(true);
    try {
      await saved;
      await refresh();
    } catch (error) {
      console.warn('The made-up day was not saved or not shown:', error);
    } finally {
      setIsSaving(false);
    }
  };

  const QaInputFields = isShown ? (
    <View style={styles.panel}>
      <View style={styles.row}>
        {isExpanded && (
          <View style={styles.date}>
            <DatePicker
              chosenLabel={parseDate(date, 'dd.MM.yyyy')}
              maxDate={toLocalDate(dayId)}
              setDate={picked => setChosenDay(getStartOfDay(picked))}
              value={date}
            />
          </View>
        )}
        <Button
          isNotTranslated
          btnTextStyle={styles.buttonText}
          onPress={() => setIsExpanded(!isExpanded)}
          style={styles.button}
          testID="debugToggle"
          triggerAnalytics={false}
        >
          Toggle QA Inputs
        </Button>
      </View>
      {isExpanded && (
        <View style={styles.row}>
          {inputs.map(({name, controlID}) => (
            <TextField
              accessibilityLabel={`${controlID}_${texts[name] ?? null}`}
              aria-label={name}
              containerStyle={styles.input}
              isNotTranslated
              key={name}
              keyboardType="numeric"
              onChangeText={text => setTexts({...texts, [name]: text})}
              placeholder={name}
              style={styles.inputText}
              value={texts[name] ?? ''}
            />
          ))}
          <Button
            isNotTranslated
            btnTextStyle={styles.buttonText}
            // A second tap would empty the day again, as the fields are empty by then.
            disabled={isSaving}
            onPress={submit}
            style={styles.button}
            testID="debugSubmit"
            triggerAnalytics={false}
          >
            submit
          </Button>
        </View>
      )}
    </View>
  ) : null;

  return {QaInputFields};
}

/** Minutes as typed, in seconds. What doesn't begin with a number counts as nothing. */
function readSeconds(text = ''): number {
  const minutes = Number.parseFloat(text) || 0;
  return Math.trunc(Math.max(0, Math.min(minutes, MAX_MINUTES)) * 60);
}

const styles = StyleSheet.create({
  panel: {gap: 8, paddingHorizontal: 24, paddingVertical: 8},
  row: {flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8},
  date: {flex: 1},
  input: {flex: 1, minWidth: 0, paddingHorizontal: 8},
  inputText: typography.caption.DarkMedium,
  button: {minWidth: 0},
  buttonText: typography.body_small.WhiteSemiBold,
});
