import {Text as NativeText, type StyleProp, StyleSheet, type TextStyle} from 'react-native';
import {hideFromRecordings} from '@/components/common/Text';
import {QAEvents} from '@/constants/logEvents';
import {LogSeverity, LogTag} from '@/constants/logVocabulary';
import {linkKeys} from '@/platform/linkKeys';
import {links} from '@/platform/links';
import {Logger} from '@/services/logger/Logger';
import {colors} from '@/theme/colors';
import {textId} from '@/utils/testId';
import {findLinks} from './messageLinks';

interface TextHandlerProps {
  body: string;
  style?: StyleProp<TextStyle>;
  testID?: string;
}

/** A message's text, whose links can be tapped. */
export const TextHandler = ({body, style, testID}: TextHandlerProps) => (
  <NativeText ref={hideFromRecordings} {...textId(testID)} style={style}>
    {findLinks(body).map(({text, link}, index) =>
      link === undefined ? (
        text
      ) : (
        <NativeText
          // biome-ignore lint/suspicious/noArrayIndexKey: the parts of a message never change
          key={index}
          {...linkKeys(() => void openLink(link))}
          accessibilityRole="link"
          onPress={() => void openLink(link)}
          style={styles.link}
        >
          {text}
        </NativeText>
      ),
    )}
  </NativeText>
);

async function openLink(link: string): Promise<void> {
  try {
    await links.open(link);
  } catch (error) {
    const text = `error: ${error}, URL: ${link}`;
    Logger.log(LogSeverity.WARN, LogTag.CHAT, QAEvents.CANT_OPEN_URL, text);
  }
}

const styles = StyleSheet.create({
  link: {color: colors.blue_corp, textDecorationLine: 'underline'},
});
