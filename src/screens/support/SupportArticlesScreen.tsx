import {type NavigationProp, useNavigation} from '@react-navigation/native';
import {useState} from 'react';
import {SupportList} from '@/components/templates/SupportList';
import {links} from '@/platform/links';
import type {SupportStackParams} from '@/services/navigation/routes';
import {FirebaseRCService} from '@/services/remoteConfig/FirebaseRCService';
import {unawaited} from '@/utils/unawaited';

// Public; the app itself doesn't use it.
/** Help articles, whose list comes with remote configuration. */
export function SupportArticlesScreen() {
  const {navigate} = useNavigation<NavigationProp<SupportStackParams>>();
  const [searchText, setSearchText] = useState('');
  const [{articles, contact}] = useState(() => ({
    articles: FirebaseRCService.getFeature('support_articles_list').value,
    contact: FirebaseRCService.getFeature('support_contact').value,
  }));

  const wanted = searchText.toLowerCase();
  const call = async () => {
    const link = `tel:${contact.number}`;
    if (await links.canOpen(link)) {
      await links.open(link);
    }
  };
  return (
    <SupportList
      articles={articles.filter(({title}) => title?.toLowerCase().includes(wanted))}
      contactDetails={contact}
      handleOnSearch={setSearchText}
      onCallTap={() => unawaited('Calling support', call())}
      onItemPress={({title = '', submenu = []}) => navigate('SupportSubmenu', {title, submenu})}
      searchValue={searchText}
    />
  );
}
