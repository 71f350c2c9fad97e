import {useState} from 'react';
import {BlockingLoader} from '@/components/molecules/BlockingLoader';

/** Blocks the screen while something runs. The owner draws `dialog`. */
export function useLoading() {
  const [isModalVisible, toggleDialog] = useState(false);
  return {isModalVisible, toggleDialog, dialog: <BlockingLoader visible={isModalVisible} />};
}
