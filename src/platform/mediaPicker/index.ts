import {launchImageLibraryAsync} from 'expo-image-picker';
import type {MediaPicker} from './types';

export const mediaPicker: MediaPicker = {
  pickVideo: async () => {
    const {assets} = await launchImageLibraryAsync({mediaTypes: 'videos'});
    const [video] = assets ?? [];
    if (!video) {
      throw new Error('No video was picked');
    }
    return decodeURIComponent(video.uri.replace('file://', ''));
  },
};
