import {useState} from 'react';
import {StyleSheet, View} from 'react-native';
import {SvgIcon} from '@/components/icons/SvgIcon';
import {colors} from '@/theme/colors';
import type {LanguageOption} from '@/utils/languages';
import {LanguageConfirmItem} from './LanguageConfirmItem';
import {TitledModal} from './TitledModal';
import {useDialog} from './useDialog';

interface LanguageChange {
  sourceLanguage: LanguageOption | null;
  destinationLanguage: LanguageOption | null;
}

interface Options {
  /** Gets the new language, or null when the user stays with the old one. */
  onClose?: (language: LanguageOption | null) => void;
  /** False: the caller puts the dialog into a sheet of its own. */
  modal?: boolean;
}

/** Asks whether the app should really speak another language. */
export function useLanguageConfirmationDialog({onClose, modal}: Options = {}) {
  const {isVisible, sheet, hide, toggle} = useDialog({reportedAs: 'confirm_language'});
  const [{sourceLanguage, destinationLanguage}, setData] = useState<LanguageChange>({
    sourceLanguage: null,
    destinationLanguage: null,
  });

  const closeWith = (language: LanguageOption | null) => () => {
    void hide();
    onClose?.(language);
  };
  const stay = closeWith(null);

  const dialog = (
    <TitledModal
      {...sheet}
      body={
        <View style={styles.languages}>
          <LanguageConfirmItem value={sourceLanguage?.language ?? ''} />
          <View style={styles.arrow}>
            <SvgIcon name="ArrowRightConfirmIcon" />
          </View>
          <LanguageConfirmItem value={destinationLanguage?.language ?? ''} />
        </View>
      }
      closeIconColor={colors.blue_corp}
      displayName="ConfirmLanguage"
      iconContainerStyle={styles.icon}
      iconElement={<SvgIcon name="CatSitLookingUpIcon" />}
      modal={modal}
      neutralButton={{
        title: 'no',
        onPress: stay,
        style: styles.noButton,
        textStyle: styles.noTitle,
      }}
      onBackdropClose={stay}
      onClose={stay}
      positiveButton={{title: 'yes', onPress: closeWith(destinationLanguage)}}
      title="sure_you_want_to_change_language"
      titleStyle={styles.title}
    />
  );
  return {dialog, visible: isVisible, toggleDialog: toggle, setData};
}

const styles = StyleSheet.create({
  icon: {alignItems: 'center'},
  title: {textAlign: 'center'},
  languages: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    justifyContent: 'center',
    rowGap: 8,
    marginTop: 16,
    marginBottom: 24,
  },
  arrow: {marginHorizontal: 8},
  noButton: {backgroundColor: colors.athens_grey},
  noTitle: {color: colors.blue_corp},
});
