import { TextBody, type TextBodyProps } from './texts';

export interface CountedTextProps extends Omit<TextBodyProps, 'onLayout' | 'onTextLayout'> {
  /** How many lines the text takes, each time that it is laid out. */
  onLineCount: (count: number) => void;
}

/** Running text that tells how many lines it takes: for a "more" link that only long texts have. */
export function CountedText({ onLineCount, ...rest }: CountedTextProps) {
  return <TextBody {...rest} onTextLayout={({ nativeEvent }) => onLineCount(nativeEvent.lines.length)} />;
}
