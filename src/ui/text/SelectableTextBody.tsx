import { TextBody, type TextBodyProps } from './texts';

/** Running text that the user can select and copy. */
export function SelectableTextBody({ value, ...rest }: Omit<TextBodyProps, 'children'> & { value?: string }) {
  return (
    <TextBody {...rest} selectable>
      {value}
    </TextBody>
  );
}
