import {
  type NavigationProp,
  type RouteProp,
  useNavigation,
  useRoute,
} from '@react-navigation/native';
import {SupportSubmenu} from '@/components/templates/SupportSubmenu';
import {useNavigationHeader} from '@/hooks/useNavigationHeader';
import type {SupportStackParams} from '@/services/navigation/routes';

// Public; the app itself doesn't use it.
export function SupportSubmenuScreen() {
  const navigation = useNavigation<NavigationProp<SupportStackParams>>();
  const {title, submenu} = useRoute<RouteProp<SupportStackParams, 'SupportSubmenu'>>().params;
  useNavigationHeader({navigation, title: '', isTitleTranslated: true});
  return (
    <SupportSubmenu
      onItemPress={article =>
        navigation.navigate('SupportChild', {...article, articleTitle: title})
      }
      submenu={submenu}
      title={title}
    />
  );
}
