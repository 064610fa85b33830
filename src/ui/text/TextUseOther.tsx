import { type StyledTextProps, styledText } from './texts';

const TextUseOtherWrapper = (props: StyledTextProps) =>
  styledText({ sizes: [10], weights: ['400'], color: 'gray2' }, props);

/** @unused Small print, in its one size and weight. */
export function TextUseOther(props: Omit<StyledTextProps, 'size' | 'weight'>) {
  return <TextUseOtherWrapper {...props} />;
}
