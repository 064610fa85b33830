import type { CountedTextProps } from './CountedText';
import { TextBody } from './texts';

/** A browser reports no lines. The height of the whole text, the part that is cut off included, tells them. */
export function CountedText({ onLineCount, ...rest }: CountedTextProps) {
  return (
    <TextBody
      {...rest}
      onLayout={({ nativeEvent }) => {
        const element = 'target' in nativeEvent ? nativeEvent.target : undefined;
        if (!(element instanceof HTMLElement)) return;
        const lineHeight = Number.parseFloat(getComputedStyle(element).lineHeight);
        onLineCount(Math.round(element.scrollHeight / lineHeight));
      }}
    />
  );
}
