import {DfuChargeSensorDialog} from './DfuChargeSensorDialog';
import {useDialog} from './useDialog';

export function useDfuChargeSensorDialog() {
  const {isVisible, toggle, sheet} = useDialog();
  const dialog = <DfuChargeSensorDialog {...sheet} />;
  return {dialog, isDialogVisible: isVisible, setDialogVisible: toggle};
}
