import {useState} from 'react';
import {useModalAnalytics} from '@/services/analytics/analyticsHooks';
import {type Country, getCountryList} from '@/utils/countries';
import {List} from './list/List';

export const countryLabel = ({country, countryCodes}: Country) =>
  `${country} (+${countryCodes.join(',')})`;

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
  const [isVisible, setIsVisible] = useState<boolean | null>(null);
  useModalAnalytics('country_region', isVisible);

  const handleSelect = (country: Country) => {
    setSelected(country);
    setIsVisible(false);
    onSelect(country);
    onAfterSelect?.();
  };

  const list = (
    <List
      defaultItem={selected}
      displayName="CountryList"
      hideCTA
      isSearchable
      isVisible={isVisible ?? false}
      items={countries}
      label="country_region"
      labelGenerator={countryLabel}
      onClose={() => setIsVisible(false)}
      onSelectItem={handleSelect}
      valueGenerator={({country}) => country}
    />
  );
  return {list, toggleModal: (visible: boolean) => setIsVisible(visible)};
}
