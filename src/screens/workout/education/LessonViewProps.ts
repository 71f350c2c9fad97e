import type {EducationRecord} from '@/database/playlistSchemas';

export interface LessonViewProps {
  playlistItem: EducationRecord;
  /** Number of items in the playlist. */
  playlistLength: number;
  onEducationSkip: () => void;
  onEducationComplete: () => void;
}
