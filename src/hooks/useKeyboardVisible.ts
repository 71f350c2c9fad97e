import {useEffect, useState} from 'react';
import {keyboard} from '@/platform/keyboard';

export function useKeyboardVisible(): {isKeyboardVisible: boolean} {
  const [isKeyboardVisible, setIsKeyboardVisible] = useState(false);
  useEffect(() => keyboard.subscribe(setIsKeyboardVisible), []);
  return {isKeyboardVisible};
}
