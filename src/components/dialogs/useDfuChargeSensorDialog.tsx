import {useState} from 'react';
import {DfuChargeSensorDialog} from './DfuChargeSensorDialog';

export function useDfuChargeSensorDialog() {
  const [isDialogVisible, setDialogVisible] = useState(false);
  const dialog = <DfuChargeSensorDialog isVisible={isDialogVisible} />;
  return {dialog, isDialogVisible, setDialogVisible};
}
