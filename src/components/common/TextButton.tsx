import {TappableText, type TappableTextProps} from '@/components/molecules/TappableText';

interface TextButtonProps extends Omit<TappableTextProps, 'onPress'> {
  /** Gets the title as it was given, not its translation. */
  onPress?: (title: string) => void;
}

export function TextButton({onPress, ...props}: TextButtonProps) {
  return <TappableText {...props} onPress={() => onPress?.(props.children)} />;
}
