import {StyleSheet, View} from 'react-native';
import {Text} from '@/components/common/Text';
import {Dialog} from '@/components/dialogs/Dialog';
import {Modal, type SheetControl} from '@/components/dialogs/modal/Modal';
import {typography} from '@/theme/typography';
import {ComparisonScore} from './ComparisonScore';

interface PostAssessmentInsightsDialogProps extends SheetControl {
  onClose: () => void;
  content: {
    title: string;
    score: number;
    scoreColor: string | undefined;
    /** The change, rounded. */
    comparison: number | undefined;
    bodyOne: string;
    bodyTwo: string;
  };
}

/** What a dimension of the scores means. */
export const PostAssessmentInsightsDialog = ({
  onClose,
  content: {title, score, scoreColor, comparison, bodyOne, bodyTwo},
  ...sheet
}: PostAssessmentInsightsDialogProps) => (
  <Modal {...sheet} displayName="PostAssessmentInsightsDialog" onClose={onClose} withQueue={false}>
    <Dialog containerStyle={styles.dialog} onClose={onClose}>
      <View style={styles.content}>
        <View style={styles.scores}>
          <Text isNotTranslated style={[styles.heading, {color: scoreColor}]}>
            {String(score)}
          </Text>
          {comparison !== undefined && (
            <ComparisonScore
              score={comparison}
              size={24}
              style={styles.comparison}
              textSize="body_large"
            />
          )}
        </View>
        <Text accessibilityRole="header" isNotTranslated style={styles.heading}>
          {title}
        </Text>
        <Text isNotTranslated style={styles.paragraph}>
          {bodyOne}
        </Text>
        <Text isNotTranslated style={styles.paragraph}>
          {bodyTwo}
        </Text>
      </View>
    </Dialog>
  </Modal>
);

const styles = StyleSheet.create({
  dialog: {alignItems: 'stretch'},
  content: {paddingHorizontal: 24},
  scores: {flexDirection: 'row', alignItems: 'center'},
  comparison: {gap: 4, marginLeft: 12},
  heading: typography.title.DarkSemiBold,
  paragraph: {...typography.body_medium.GreyRegular, marginTop: 16},
});
