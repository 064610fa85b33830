import { BODY, lineHeightOf, type StyledTextProps, styledText } from './texts';

const SelectableTextBodyWrapper = (props: StyledTextProps) => styledText({ ...BODY, weights: ['400', '700'] }, props);

/**
 * Running text that the user can select and copy. The line height always comes from the table, whatever `style` says.
 * @unused
 */
export function SelectableTextBody({ value, style, ...rest }: Omit<StyledTextProps, 'children'> & { value?: string }) {
  return (
    <SelectableTextBodyWrapper {...rest} selectable style={[style, lineHeightOf('body', rest.size)]}>
      {value}
    </SelectableTextBodyWrapper>
  );
}
