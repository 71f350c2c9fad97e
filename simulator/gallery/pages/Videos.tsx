import {NavigationContainer} from '@react-navigation/native';
import {createStackNavigator} from '@react-navigation/stack';
import {useEffect, useState} from 'react';
import {ScrollView, StyleSheet, View} from 'react-native';
import {LazyAsset, VideoPlayer} from '@/components/media';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Sample} from '../Sample';

const Stack = createStackNavigator();

const VIDEO = `${window.location.origin}/media/lesson.mp4`;

/** Videos look for the screen that they stand on. */
export default function Videos() {
  return (
    <View style={styles.page}>
      <NavigationContainer>
        <Stack.Navigator screenOptions={{headerShown: false}}>
          <Stack.Screen component={VideoScreen} name="Videos" />
        </Stack.Navigator>
      </NavigationContainer>
    </View>
  );
}

function VideoScreen() {
  const [reports, setReports] = useState<string[]>([]);
  useEffect(() => {
    AssetsRepository.getAsset(VIDEO).catch(() => {});
  }, []);

  const report = (name: string) => () => setReports(before => [...before, name]);
  const videoProps = {
    headerTitle: 'Why backs ache',
    desc: 'Most backs ache from staying in one position for too long.',
    index: 2,
    length: 4,
    onLoad: report('loaded'),
    onComplete: report('complete'),
    onSkip: report('skipped'),
  };
  return (
    <ScrollView>
      <LazyAsset style={styles.video} url={VIDEO} videoProps={videoProps} />
      <Sample name={`From the phone. Reports: ${reports.join(', ')}`}>{null}</Sample>
      <VideoPlayer source={VIDEO} style={styles.video} videoProps={videoProps} />
      <Sample name="From the network">{null}</Sample>
      <VideoPlayer
        source={VIDEO}
        style={styles.video}
        videoProps={{...videoProps, disabled: true}}
      />
      <Sample name="Waiting for its introduction to end">{null}</Sample>
      <VideoPlayer source={`${VIDEO}.missing`} style={styles.video} videoProps={videoProps} />
      <Sample name="Failed">{null}</Sample>
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  page: {height: 700},
  video: {height: 660},
});
