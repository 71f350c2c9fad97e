import {useState} from 'react';
import {getLanguageFromCode, getLanguageList, type LanguageOption} from '@/utils/languages';
import {List} from './list/List';
import {useDialog} from './useDialog';

/** The list of the app's languages; `code` is the one in use. */
export function useLanguageDialog(
  code: string,
  onSelect: (option: LanguageOption) => void,
  onAfterSelect?: () => void,
) {
  const [languages] = useState(getLanguageList);
  const {sheet, hide, toggle} = useDialog({reportedAs: 'change_language'});

  const handleSelect = (option: LanguageOption) => {
    void hide();
    onSelect(option);
    onAfterSelect?.();
  };

  const list = (
    <List
      {...sheet}
      defaultItem={getLanguageFromCode(code)}
      displayName="SelectLanguage"
      footerLabel="change_language"
      items={languages}
      label="language"
      labelGenerator={({language}) => language}
      onClose={() => hide()}
      onSelectItem={handleSelect}
      valueGenerator={option => option.code}
    />
  );
  return {list, toggleModal: toggle};
}
