import {useState} from 'react';
import {type Country, getCountryList} from '@/utils/countries';
import {countryLabel, countrySearchText} from './countryTexts';
import {List} from './list/List';
import {useDialog} from './useDialog';

/** The list of countries with their dialling codes. `isoCode2` is that of the country marked at first. */
export function useCountryDialog(
  isoCode2: string,
  onSelect: (country: Country) => void,
  onAfterSelect?: () => void,
) {
  const [countries] = useState(getCountryList);
  const [selected, setSelected] = useState(() =>
    countries.find(country => country.isoCode2 === isoCode2),
  );
  const {isVisible, sheet, hide, toggle} = useDialog({reportedAs: 'country_region'});

  const handleSelect = (country: Country) => {
    setSelected(country);
    void hide();
    onSelect(country);
    onAfterSelect?.();
  };

  const list = (
    <List
      {...sheet}
      defaultItem={selected}
      displayName="CountryList"
      hideCTA
      isSearchable
      items={countries}
      label="country_region"
      labelGenerator={countryLabel}
      onClose={() => hide()}
      onSelectItem={handleSelect}
      valueGenerator={countrySearchText}
    />
  );
  return {list, isVisible, toggleModal: toggle};
}
