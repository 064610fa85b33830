import { View, type ViewProps, type ViewStyle } from 'react-native';
import { marginMultiplier, SectionMargin } from '@/foundation/grid';
import { ScrollView, type ScrollViewProps } from '@/ui/scroll/ScrollView';

type Units = number | string;

/** Spacing units to px. */
const calculateSize = (units: Units) => Number(units) * marginMultiplier;

const SPACINGS = [
  'marginTop',
  'marginRight',
  'marginBottom',
  'marginLeft',
  'paddingTop',
  'paddingRight',
  'paddingBottom',
  'paddingLeft',
] as const;

type SpacingProps = { [Name in (typeof SPACINGS)[number]]?: Units };

/** Takes the spacing properties out of a wrapper's properties; an absent or zero one sets nothing. */
function takeSpacing<Props extends SpacingProps>(props: Props) {
  const rest = { ...props };
  const spacing: ViewStyle = {};
  for (const name of SPACINGS) {
    const length = calculateSize(props[name] ?? 0);
    if (length) spacing[name] = length;
    delete rest[name];
  }
  return { spacing, rest: rest as Omit<Props, keyof SpacingProps> };
}

interface FullSizeProps {
  /** No side spacing of its own. */
  fullSize?: boolean;
}

const sides = (fullSize?: boolean): ViewStyle =>
  fullSize ? {} : { width: '100%', paddingLeft: SectionMargin, paddingRight: SectionMargin };

/** @unused */
export function ScreenWrapper(props: ViewProps & SpacingProps & FullSizeProps) {
  const { spacing, rest } = takeSpacing(props);
  const { fullSize, style, ...others } = rest;
  return <View {...others} style={[spacing, sides(fullSize), style]} />;
}

/** @unused */
export function ScreenWrapperScroll(props: ScrollViewProps & SpacingProps & FullSizeProps) {
  const { spacing, rest } = takeSpacing(props);
  const { fullSize, style, ...others } = rest;
  return <ScrollView {...others} style={[{ width: '100%' }, spacing, sides(fullSize), style]} />;
}

interface FlexProps {
  justify?: ViewStyle['justifyContent'];
  align?: ViewStyle['alignItems'];
  /** The wrapper is full width in any case. */
  width?: boolean;
}

/** @unused */
export function RowWrapper(props: ViewProps & SpacingProps & FlexProps) {
  const { spacing, rest } = takeSpacing(props);
  const { justify, align, width: _width, style, ...others } = rest;
  const look: ViewStyle = { flexDirection: 'row', width: '100%', justifyContent: justify, alignItems: align };
  return <View {...others} style={[look, spacing, style]} />;
}

/** @unused */
export function ColWrapper(props: ViewProps & SpacingProps & FlexProps & { flex?: number }) {
  const { spacing, rest } = takeSpacing(props);
  const { justify, align, width, flex, style, ...others } = rest;
  const look: ViewStyle = { justifyContent: justify, alignItems: align, flex, ...(width ? { width: '100%' } : {}) };
  return <View {...others} style={[look, spacing, style]} />;
}
