import {useEffect, useState} from 'react';
import {StyleSheet} from 'react-native';
import {LazyAsset, VideoPlayer} from '@/components/media';
import {AssetsRepository} from '@/services/assets/AssetsRepository';
import {Sample} from '../Sample';

const VIDEO = `${window.location.origin}/media/lesson.mp4`;

/** A tap on a video shows its controls. */
export default function Videos() {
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
    <>
      <Sample name={`Reports of all: ${reports.join(', ')}`}>{null}</Sample>
      <Sample name="From the phone's cache">{null}</Sample>
      <LazyAsset style={styles.video} url={VIDEO} videoProps={videoProps} />
      <Sample name="From the network">{null}</Sample>
      <VideoPlayer source={VIDEO} style={styles.video} videoProps={videoProps} />
      <Sample name="Waiting for its introduction to end">{null}</Sample>
      <VideoPlayer
        source={VIDEO}
        style={styles.video}
        videoProps={{...videoProps, disabled: true}}
      />
      <Sample name="Failed">{null}</Sample>
      <VideoPlayer source={`${VIDEO}.missing`} style={styles.video} videoProps={videoProps} />
    </>
  );
}

const styles = StyleSheet.create({video: {height: 660}});
