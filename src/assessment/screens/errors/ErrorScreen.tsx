import {ScrollView, StyleSheet} from 'react-native';
import {SvgView} from '@/components/atoms/SvgView';
import {LiveRegion} from '@/components/common/LiveRegion';
import {Text} from '@/components/common/Text';
import type {Drawing} from '@/components/icons/Drawing';
import {icons} from '@/components/icons/icons';
import {typography} from '@/theme/typography';
import {percentHeight} from '@/utils/sizeUtils';
import {vexaAutomationIDs} from '../../constants/vexaAutomationIDs';
import {ErrorType} from '../../constants/vocabulary';
import {ExitButton, type ExitButtonProps} from './ExitButton';

interface ErrorContent {
  Picture: Drawing;
  pictureID: string;
  title: string;
  titleID: string;
  subtitle?: string;
}

const {IconNoInternetConnection: NoInternetCat, IconNoServerConnection: NoServerCat} = icons;

const contents: Record<ErrorType, ErrorContent> = {
  [ErrorType.INTERNET_DOWN]: {
    Picture: NoInternetCat,
    pictureID: vexaAutomationIDs.noInternetConnectionImage,
    title: 'No internet connection',
    titleID: vexaAutomationIDs.noInternetConnectionTitle,
  },
  [ErrorType.SERVER_DOWN]: {
    Picture: NoServerCat,
    pictureID: vexaAutomationIDs.serverNotReachableImage,
    title: 'Our server is feeling\n a little down...',
    titleID: vexaAutomationIDs.serverNotReachableTitle,
    subtitle: 'Please try again later.\nWe’ll be back up soon.',
  },
};

interface ErrorScreenProps extends ExitButtonProps {
  /** Nothing but the button without it. */
  errorType?: ErrorType;
}

/** Says why the assessment can't go on. */
export function ErrorScreen({errorType, ...exit}: ErrorScreenProps) {
  return (
    <ScrollView contentContainerStyle={styles.page}>
      {errorType !== undefined && <Message {...contents[errorType]} />}
      <ExitButton {...exit} />
    </ScrollView>
  );
}

const Message = ({Picture, pictureID, title, titleID, subtitle}: ErrorContent) => (
  <LiveRegion accessibilityRole="alert" style={styles.message}>
    <SvgView svg={<Picture />} testID={pictureID} />
    <Text isNotTranslated style={styles.title} testID={titleID}>
      {title}
    </Text>
    {subtitle && (
      <Text
        isNotTranslated
        style={styles.subtitle}
        testID={vexaAutomationIDs.serverNotReachableSubtitle}
      >
        {subtitle}
      </Text>
    )}
  </LiveRegion>
);

const styles = StyleSheet.create({
  page: {flexGrow: 1, gap: 24, alignItems: 'center', paddingHorizontal: 24},
  message: {alignItems: 'center', marginTop: percentHeight(20)},
  title: {...typography.title.DarkSemiBold, marginTop: 24, textAlign: 'center'},
  subtitle: {...typography.body_large.DarkGreyRegular, marginTop: 12, textAlign: 'center'},
});
