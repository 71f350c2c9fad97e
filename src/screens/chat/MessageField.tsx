import {observer} from 'mobx-react-lite';
import {useState} from 'react';
import {StyleSheet, TextInput, useWindowDimensions, View} from 'react-native';
import {Loader} from '@/components/atoms/Loader';
import {IconButton} from '@/components/common/IconButton';
import {IconButtonModes} from '@/components/common/iconButtonModes';
import {LiveRegion} from '@/components/common/LiveRegion';
import {hideFromRecordings, Text} from '@/components/common/Text';
import {useControlName} from '@/components/common/useControlName';
import {useBottomInset} from '@/components/dialogs/useBottomInset';
import {TAB_BAR_HEIGHT} from '@/constants/appConstants';
import {automationIDs} from '@/constants/automationIDs';
import {MESSAGE_ATTRIBUTES} from '@/constants/chatConstants';
import {useKeyboardVisible} from '@/hooks/useKeyboardVisible';
import {phone} from '@/platform/phone';
import {ChatService} from '@/services/chat/ChatService';
import {colors} from '@/theme/colors';
import {typography} from '@/theme/typography';
import {testId} from '@/utils/testId';

const MIN_HEIGHT = 40;
const PADDING = 8;
const {lineHeight} = typography.body_large.DarkRegular;
const MAX_HEIGHT = 154;

const {draft} = ChatService;

/** ms */
const CORRECTION_TIME = 100;

const send = () => {
  const sendDraft = () => {
    // A second tap finds nothing more.
    if (draft.text) {
      void draft.send(text => ChatService.sendMessage(text, MESSAGE_ATTRIBUTES));
    }
  };
  // iPhones correct the last word only after the tap, and would fill the field again.
  setTimeout(sendDraft, phone.os === 'ios' ? CORRECTION_TIME : 0);
};

/** Where the user writes to the coach. */
export const MessageField = observer(function MessageField() {
  const {text, sending, hasFailed} = draft;
  const [textHeight, setTextHeight] = useState(MIN_HEIGHT);
  const label = useControlName('message');
  const bottomInset = useBottomInset();
  // The tab bar lies over the page, and makes room for the keyboard.
  const {isKeyboardVisible} = useKeyboardVisible();
  const paddingBottom = isKeyboardVisible ? 12 : TAB_BAR_HEIGHT + bottomInset + 20;

  const {fontScale} = useWindowDimensions();
  const oneLine = Math.max(MIN_HEIGHT, lineHeight * fontScale + 2 * PADDING);
  const height = text === '' ? oneLine : Math.min(Math.max(textHeight, oneLine), MAX_HEIGHT);

  return (
    <View style={[styles.bar, {paddingBottom}]}>
      {hasFailed && (
        <LiveRegion>
          <Text accessibilityRole="alert" style={typography.caption.RedMedium}>
            something_went_wrong
          </Text>
        </LiveRegion>
      )}
      <View style={styles.row}>
        {/* The input itself gets its reference anew with each letter, and would show for a moment. */}
        <View collapsable={false} ref={hideFromRecordings} style={styles.hidden}>
          <TextInput
            {...testId(automationIDs.chatTextInput)}
            accessibilityLabel={label}
            multiline
            onChangeText={value => draft.write(value)}
            onContentSizeChange={({nativeEvent}) => setTextHeight(nativeEvent.contentSize.height)}
            placeholder={label}
            placeholderTextColor={colors.slate_grey}
            style={[styles.field, {height}]}
            value={text}
          />
        </View>
        {text !== '' && (
          <IconButton mode={IconButtonModes.send} onPress={send} style={styles.send} />
        )}
        {text === '' && sending.length > 0 && <Loader />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  bar: {
    gap: 8,
    paddingTop: 12,
    paddingHorizontal: 16,
    borderTopWidth: 1,
    borderTopColor: colors.athens_grey,
  },
  row: {flexDirection: 'row', alignItems: 'flex-end', gap: 8},
  hidden: {flex: 1},
  field: {
    ...typography.body_large.DarkRegular,
    paddingVertical: PADDING,
    paddingHorizontal: 16,
    borderRadius: 20,
    // The caret shows the focus, not the browser.
    outlineStyle: 'solid',
    outlineWidth: 0,
    backgroundColor: colors.light_grey2,
  },
  send: {width: 40, height: 40},
});
