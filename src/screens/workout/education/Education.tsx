import {useMemo, useRef, useState} from 'react';
import {type StoreProps, withStores} from '@/components/hocs/withStores';
import {AnalyticScreens} from '@/constants/brandAnalytics';
import {EducationType, PlaylistItemType} from '@/constants/playlistConstants';
import type {EducationRecord} from '@/database/playlistSchemas';
import type {CarePlanStore} from '@/stores/carePlan/CarePlanStore';
import type {PlaylistItem} from '@/stores/carePlan/planHelpers';
import {WorkoutSummaryWrapper} from '../summary/WorkoutSummaryWrapper';
import {TrainingAnalytics} from '../TrainingAnalytics';
import {useWorkout} from '../useWorkout';
import {useWorkoutItem, useWorkoutParams} from '../useWorkoutItem';
import {EducationArticle} from './EducationArticle';
import {EducationVideo} from './EducationVideo';

export const Education = withStores(function Education({store}: StoreProps) {
  const item = useWorkoutItem();
  return item ? <Lesson carePlanStore={store.carePlanStore} item={item} /> : null;
});

/** An exercise without repetitions is shown as an article. */
const toLesson = (item: PlaylistItem): EducationRecord =>
  'items' in item
    ? item
    : {...item, type: EducationType.ARTICLE, items: [], assets: null, verbalInstructions: null};

interface LessonProps {
  carePlanStore: CarePlanStore;
  item: PlaylistItem;
}

/** One lesson of a playlist. After the last item the workout ends, after any other it goes on. */
function Lesson({carePlanStore, item}: LessonProps) {
  const lesson = useMemo(() => toLesson(item), [item]);
  const {playlistId = 0, playlistLength = 0} = useWorkoutParams();
  const {goOn} = useWorkout();
  const [isSummaryVisible, setIsSummaryVisible] = useState(false);
  const isOver = useRef(false);
  const analytics = new TrainingAnalytics(lesson, AnalyticScreens.exerciseEducation);

  /** What was finished can't be skipped any more. */
  const end = (report: () => void) => () => {
    if (isOver.current) {
      return;
    }
    isOver.current = true;
    report();
    const kind = 'items' in item ? PlaylistItemType.EDUCATIONAL : PlaylistItemType.EXERCISE;
    carePlanStore.setIsDone(kind, undefined, lesson.id);
    if (lesson.ordinal === playlistLength) {
      setIsSummaryVisible(true);
    } else {
      goOn();
    }
  };

  const View = lesson.type === EducationType.VIDEO ? EducationVideo : EducationArticle;
  return (
    <WorkoutSummaryWrapper isVisible={isSummaryVisible} playlistId={playlistId}>
      <View
        onEducationComplete={end(analytics.completeEducation)}
        onEducationSkip={end(analytics.skipEducation)}
        playlistItem={lesson}
        playlistLength={playlistLength}
      />
    </WorkoutSummaryWrapper>
  );
}
