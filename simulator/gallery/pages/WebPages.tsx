import {View} from 'react-native';
import {NoInternetCard} from '@/components/webPage/NoInternetCard';
import {WebPage} from '@/components/webPage/WebPage';
import {settings} from '@/platform/settings';
import {Sample} from '../Sample';

export default function WebPages() {
  return (
    <>
      <Sample name="WebPage">
        <View style={{height: 300}}>
          <WebPage title="Questions" url={settings.VELMO_SITE_FAQ} />
        </View>
      </Sample>
      <Sample name="NoInternetCard">
        <View style={{height: 300}}>
          <NoInternetCard />
        </View>
      </Sample>
    </>
  );
}
