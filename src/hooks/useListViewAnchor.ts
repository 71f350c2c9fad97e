import {useCallback, useEffect, useRef} from 'react';
import type {FlatList} from 'react-native';

/** ms; the rows near the wanted one have been drawn by then */
const RETRY_DELAY = 100;

interface ScrollFailure {
  index: number;
  averageItemLength: number;
}

/**
 * Scrolls a list to the section that its screen was opened for. Sections count from 1, and are texts
 * when they come from a link.
 */
export function useListViewAnchor<Item>(
  section: number | string | null | undefined,
  count: number,
) {
  const listViewRef = useRef<FlatList<Item>>(null);
  const retry = useRef<ReturnType<typeof setTimeout>>(undefined);

  // biome-ignore lint/correctness/useExhaustiveDependencies: rows that are added later don't move the list
  useEffect(() => {
    const position = Number(section ?? Number.NaN);
    if (!Number.isNaN(position) && count > 0) {
      const index = Math.max(1, Math.min(position, count)) - 1;
      listViewRef.current?.scrollToIndex({index, animated: true});
    }
  }, [section]);

  useEffect(() => () => clearTimeout(retry.current), []);

  /** For the list's `onScrollToIndexFailed`: rows that were never drawn have no known place. */
  const onError = useCallback(({index, averageItemLength}: ScrollFailure) => {
    listViewRef.current?.scrollToOffset({offset: averageItemLength * index, animated: true});
    clearTimeout(retry.current);
    retry.current = setTimeout(
      () => listViewRef.current?.scrollToIndex({index, animated: true}),
      RETRY_DELAY,
    );
  }, []);

  return {listViewRef, onError};
}
