import {useEffect, useState} from 'react';
import {useFocusDuration} from '@/hooks/useFocusDuration';
import {withTimeout} from '@/utils/withTimeout';
import {useVexaRootStore} from '../../rootStore/useVexaRootStore';
import type {AssessmentResult} from '../../service/results';
import {type ComparisonOption, getComparisonOptions, reportComparison} from './comparison';

/** After that the scores are shown without their changes. ms */
const COMPARISON_TIMEOUT = 10_000;

interface Reply {
  option: ComparisonOption;
  /** Missing after a failure. */
  data: AssessmentResult | undefined;
}

/** Compares a result with an earlier one: at first, and at each return to the screen, with the first. */
export function useComparison(scoringData: AssessmentResult) {
  const store = useVexaRootStore();
  const {getAssessmentComparisonResults} = store;
  const {battery} = scoringData;
  /** Missing until the screen has been in focus. */
  const [assessmentOptions, setAssessmentOptions] = useState<readonly ComparisonOption[]>();
  const [assessmentOption, setAssessmentOption] = useState<ComparisonOption>();
  const [reply, setReply] = useState<Reply>();

  const findOptions = () => getComparisonOptions(store.assessmentResults ?? [], scoringData);

  const getAssessmentOptions = () => {
    const options = findOptions();
    const [first] = options;
    if (first) {
      reportComparison(first);
    }
    setAssessmentOptions(options);
    setAssessmentOption(first);
  };
  useFocusDuration({action: getAssessmentOptions});

  useEffect(() => {
    if (!assessmentOption) {
      return;
    }
    let isChosen = true;
    const comparison = getAssessmentComparisonResults(battery, assessmentOption.battery);
    void withTimeout(comparison, COMPARISON_TIMEOUT, 'The comparison')
      .catch(() => undefined)
      .then(results => {
        if (isChosen) {
          const data = results?.find(result => result.battery === battery);
          setReply({option: assessmentOption, data});
        }
      });
    return () => {
      isChosen = false;
    };
  }, [assessmentOption, battery, getAssessmentComparisonResults]);

  // Options are told apart by identity: each visit of the screen asks anew.
  const isAnswered = reply?.option === assessmentOption;
  const isComparison = findOptions().length > 0;
  return {
    /** The result; with its changes once they are known. */
    data: (isAnswered && reply?.data) || scoringData,
    isComparing: assessmentOptions ? assessmentOption !== undefined && !isAnswered : isComparison,
    isComparison,
    assessmentOptions: assessmentOptions ?? [],
    assessmentOption,
    setAssessmentOption,
  };
}
