/*
 * Draws a bar with two tabs and reports which one was tapped. The selection belongs to the caller:
 * selectedTab decides the icon, colour and underline of both tabs, and a tap changes nothing here
 * until the caller passes a new value. The outer component turns that value into a boolean and an
 * icon for each tab, so the inner one knows nothing of TAB_TYPE.
 */
import {useEffect} from 'react';
import {StyleSheet, TouchableOpacity, View} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {Text} from '@/components/common/Text';
import {ShadowBox} from '@/components/dialogs/modal/ShadowBox';
import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {COLUMN_LABEL_SIZE_LIMIT, typography} from '@/theme/typography';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {IconBody, IconBodyUnselected, IconInfoUnselected} from '../../drawings/icons';
import {TAB_TYPE} from './resultTabs';

interface InsightsAndScoresTabsProps {
  /**
   * Without a value the body tab is shown as selected.
   */
  selectedTab?: TAB_TYPE;
  /**
   * Called on each tap, also on the tab that is already selected, so the handler has to cope with
   * repeats.
   */
  onTabPress: (tab: TAB_TYPE) => void;
}

export const InsightsAndScoresTabs = ({
  selectedTab = TAB_TYPE.BODY,
  onTabPress,
}: InsightsAndScoresTabsProps) => (
  <ShadowBox distance={2}>
    <View accessibilityRole="tablist" style={styles.bar}>
      <AssessmentSummaryTab
        icon={selectedTab === TAB_TYPE.BODY ? IconBody : IconBodyUnselected}
        onTabPress={() => onTabPress(TAB_TYPE.BODY)}
        selectedTab={selectedTab === TAB_TYPE.BODY}
        tabTitle="Body Scoring"
      />
      <AssessmentSummaryTab
        icon={selectedTab === TAB_TYPE.INSIGHT ? icons.IconInfo : IconInfoUnselected}
        onTabPress={() => onTabPress(TAB_TYPE.INSIGHT)}
        selectedTab={selectedTab === TAB_TYPE.INSIGHT}
        tabTitle="Insights"
      />
    </View>
  </ShadowBox>
);

interface AssessmentSummaryTabProps {
  /** This is the tab on show. */
  selectedTab: boolean;
  onTabPress: () => void;
  /**
   * A component and not an element. It is renamed to Icon below because JSX takes a tag in lower
   * case for a built-in element.
   */
  icon: Drawing;
  /**
   * Also the ending of the title's test ID, as in "_Insights", so rewording a tab changes the ID
   * that automated tests look for.
   */
  tabTitle: string;
}

function AssessmentSummaryTab({
  selectedTab,
  onTabPress,
  icon: Icon,
  tabTitle,
}: AssessmentSummaryTabProps) {
  // The empty dependency list ties this to mounting, so switching between the tabs doesn't log
  // again.
  useEffect(
    () => Logger.log(LogSeverity.INFO, LogTag.VEXA, QAEvents.ASSESSMENT_USER_REACHED_SUMMARY),
    [],
  );
  return (
    <TouchableOpacity
      accessibilityRole="tab"
      aria-selected={selectedTab}
      onPress={onTabPress}
      style={[styles.tab, selectedTab && styles.selected]}
    >
      <SvgView svg={<Icon />} testID={vexaAutomationIDs.insightsAndScoresTabIcon} />
      <Text
        isNotTranslated
        maxFontSizeMultiplier={COLUMN_LABEL_SIZE_LIMIT}
        style={[typography.body_large[selectedTab ? 'BlueSemiBold' : 'GreySemiBold'], styles.title]}
        testID={`${vexaAutomationIDs.insightsAndScoresTabTitle}_${tabTitle}`}
      >
        {tabTitle}
      </Text>
    </TouchableOpacity>
  );
}

/**
 * Tabs have a transparent lower border of 2 even when not selected, so selecting one just changes
 * the colour and the content doesn't shift. Each takes half of the bar, and the title may shrink
 * to wrap beside its icon when the text is enlarged.
 */
const styles = StyleSheet.create({
  bar: {flexDirection: 'row', backgroundColor: colors.white},
  tab: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 10,
    width: '50%',
    minHeight: 48,
    borderBottomWidth: 2,
    borderBottomColor: colors.transparent,
  },
  selected: {borderBottomColor: colors.blue_corp},
  title: {flexShrink: 1},
});
