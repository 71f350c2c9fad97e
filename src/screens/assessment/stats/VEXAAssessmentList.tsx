import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {FlatList, StyleSheet, View} from 'react-native';
import type {AssessmentResult} from '@/assessment';
import {Card} from '@/components/common/Card';
import {SoftEdge} from '@/components/common/SoftEdge';
import {Text} from '@/components/common/Text';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {AnalyticEvents} from '@/constants/brandAnalytics';
import type {VEXAAssessmentStackParams} from '@/services/navigation/routes';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {AssessmentCard} from './AssessmentCard';
import {BackgroundState, State} from './BackgroundState';
import {GhostCard} from './GhostCard';

interface VEXAAssessmentListProps {
  /** Newest first; null until they have been loaded. */
  data: readonly AssessmentResult[] | null;
  isLoading: boolean;
  sendPressedAnalytics: (event: string) => void;
}

export function VEXAAssessmentList({
  data,
  isLoading,
  sendPressedAnalytics,
}: VEXAAssessmentListProps) {
  const navigation = useNavigation<NavigationProp<VEXAAssessmentStackParams>>();
  const bottom = useBottomInset();
  return (
    <View style={[styles.area, {marginBottom: bottom + TAB_BAR_HEIGHT}]}>
      <BackgroundState state={getState(data !== null, isLoading)} />
      <FlatList
        contentContainerStyle={styles.cards}
        data={data ?? []}
        keyExtractor={({battery}) => battery}
        ListEmptyComponent={
          isLoading ? (
            <Card>
              <GhostCard />
            </Card>
          ) : undefined
        }
        ListHeaderComponent={
          <Text accessibilityRole="header" style={styles.title}>
            my_assessment
          </Text>
        }
        renderItem={({item}) => (
          <AssessmentCard
            onPress={() => {
              sendPressedAnalytics(AnalyticEvents.assessment_summary_tapped);
              navigation.navigate('Details', {item});
            }}
            result={item}
          />
        )}
        showsVerticalScrollIndicator={false}
        style={styles.list}
      />
      <SoftEdge color={colors.grey_shade1} />
    </View>
  );
}

function getState(hasData: boolean, isLoading: boolean): State {
  if (hasData) {
    return State.DATA;
  }
  return isLoading ? State.LOADING : State.EMPTY;
}

const styles = StyleSheet.create({
  area: {flex: 1},
  // Leaves room for the button below.
  list: {flexGrow: 0, height: '78%'},
  cards: {gap: 14, paddingBottom: 24},
  title: {...typography.body_large.DarkSemiBold, marginTop: 24, marginHorizontal: 24},
});
