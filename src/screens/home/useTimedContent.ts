import {useEffect, useState} from 'react';
import {is, number, object, string} from 'valibot';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {appState} from '@/platform/appState';
import {useOnDayChange} from '@/services/dayChange/useOnDayChange';
import {Logger} from '@/services/logger/Logger';
import {AsyncStorage} from '@/services/storage/AsyncStorage';
import {type DayId, getStartOfDayDate, toDayId, wasItThisWeek} from '@/utils/dateUtils';
import {unawaited} from '@/utils/unawaited';
import {useNewest} from '@/utils/useNewest';

interface TimedContentOptions {
  /** Whether an item that was chosen on this day may stay: `wasItThisDay` or `wasItThisWeek`. */
  readonly wasUpdatedCb: (day: DayId) => boolean;
}

/** What was chosen last. The day is written as its midnight in UTC. */
const ChoiceSchema = object({timeStamp: string(), contentId: number()});

/**
 * Shows one item of a list until its day or week is over, then the next one. The choice outlives the
 * app. Ids count from 1 in the order of the list.
 */
export function useTimedContent<Item extends {id: number}>(
  items: readonly [Item, ...Item[]],
  storageKey: string,
  options: TimedContentOptions,
): {timedContent: Item} {
  const [timedContent, setTimedContent] = useState<Item>(items[0]);
  const newest = useNewest({items, options});

  useEffect(() => {
    let isShown = true;

    const check = async () => {
      if (appState.current !== 'active') {
        return;
      }
      const stored = await AsyncStorage.get<unknown>(storageKey);
      if (!isShown) {
        return;
      }
      const {item, isNew} = chooseItem(newest.current.items, stored, newest.current.options);
      setTimedContent(item);
      if (isNew) {
        const choice = {timeStamp: getStartOfDayDate().toISOString(), contentId: item.id};
        await AsyncStorage.set(storageKey, choice);
      }
    };
    const checkNow = () => unawaited('Choosing a tip', check());

    checkNow();
    const dayChange = useOnDayChange.addListener(checkNow);
    return () => {
      isShown = false;
      dayChange.remove();
    };
  }, [storageKey]);

  return {timedContent};
}

function chooseItem<Item extends {id: number}>(
  items: readonly [Item, ...Item[]],
  stored: unknown,
  {wasUpdatedCb}: TimedContentOptions,
): {item: Item; isNew: boolean} {
  const choice = is(ChoiceSchema, stored) ? stored : undefined;
  const current = items.find(({id}) => id === choice?.contentId);
  if (!choice || !current) {
    return {item: items[0], isNew: true};
  }
  if (wasUpdatedCb(toDayId(choice.timeStamp))) {
    return {item: current, isNew: false};
  }
  Logger.log(LogSeverity.INFO, LogTag.CONTENT, QAEvents.TIMED_CONTENT_ADVANCE, {
    lastUpdate: new Date(choice.timeStamp),
    updateTest: wasUpdatedCb === wasItThisWeek ? 'week' : 'day',
    today: getStartOfDayDate(),
  });
  return {item: items[current.id % items.length] ?? items[0], isNew: true};
}
