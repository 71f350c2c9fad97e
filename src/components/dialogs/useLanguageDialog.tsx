import {useState} from 'react';
import {useModalAnalytics} from '@/services/analytics/analyticsHooks';
import {getLanguageFromCode, getLanguageList, type LanguageOption} from '@/utils/languages';
import {List} from './list/List';

/** The list of the app's languages; `code` is the one in use. */
export function useLanguageDialog(
  code: string,
  onSelect: (option: LanguageOption) => void,
  onAfterSelect?: () => void,
) {
  const [languages] = useState(getLanguageList);
  const [isVisible, setIsVisible] = useState<boolean | null>(null);
  useModalAnalytics('change_language', isVisible);

  const handleSelect = (option: LanguageOption) => {
    setIsVisible(false);
    onSelect(option);
    onAfterSelect?.();
  };

  const list = (
    <List
      defaultItem={getLanguageFromCode(code)}
      displayName="SelectLanguage"
      footerLabel="change_language"
      isVisible={isVisible ?? false}
      items={languages}
      label="language"
      labelGenerator={({language}) => language}
      onClose={() => setIsVisible(false)}
      onSelectItem={handleSelect}
      valueGenerator={option => option.code}
    />
  );
  return {list, toggleModal: (visible: boolean) => setIsVisible(visible)};
}
