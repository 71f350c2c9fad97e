/*
 * Prints a title with its value; null and undefined leave the value blank, while 0 is shown.
 */
import {Text} from '@/components/common/Text';

interface VexaQAModeDetailsViewProps {
  title: string;
  value: string | number | null | undefined;
}

export const VexaQAModeDetailsView = ({title, value}: VexaQAModeDetailsViewProps) => (
  <Text isNotTranslated>{`${title}: ${value ?? ''}`}</Text>
);
