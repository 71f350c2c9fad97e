import {type RouteProp, useNavigation, useRoute} from '@react-navigation/native';
import {WebPage} from '@/components/webPage/WebPage';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import type {SupportStackParams} from '@/services/navigation/routes';

// Public; the app itself doesn't use it.
export function SupportChildScreen() {
  const navigation = useNavigation();
  const {articleTitle, title, url} =
    useRoute<RouteProp<SupportStackParams, 'SupportChild'>>().params;
  useNavigationHeader({navigation, title: articleTitle, isTitleTranslated: true});
  return <WebPage title={title} url={url} />;
}
