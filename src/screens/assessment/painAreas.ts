import type {ComponentProps} from 'react';
import type {HumanBodyFigure} from '@/assessment/drawings/HumanBodyFigure';
import type {TextKey} from '@/i18n/i18n';
import type {PainArea} from '@/services/api/requests/carePlan';

interface BodyPart {
  name: TextKey;
  /** What the figure highlights; nothing when the user has no joint pain. */
  flag?: keyof NonNullable<ComponentProps<typeof HumanBodyFigure>['bodyparts']>;
}

/** The questionnaire's answers to "Where does it hurt?" */
const bodyParts: Readonly<Record<string, BodyPart | undefined>> = {
  1: {name: 'vexa_reassessment_sj_switch_answer_id_1', flag: 'neck'},
  2: {name: 'vexa_reassessment_sj_switch_answer_id_2', flag: 'shoulder'},
  3: {name: 'vexa_reassessment_sj_switch_answer_id_3', flag: 'upperback'},
  4: {name: 'vexa_reassessment_sj_switch_answer_id_4', flag: 'lowerback'},
  6: {name: 'vexa_reassessment_sj_switch_answer_id_6', flag: 'hip'},
  30: {name: 'vexa_reassessment_sj_switch_answer_id_30', flag: 'wrist'},
  37: {name: 'vexa_reassessment_sj_switch_answer_id_37', flag: 'knees'},
  38: {name: 'vexa_reassessment_sj_switch_answer_id_38', flag: 'ankle'},
};
const none: BodyPart = {name: 'vexa_reassessment_sj_switch_answer_id_default'};

export const getBodyPart = ({answerId}: PainArea): BodyPart => bodyParts[String(answerId)] ?? none;
