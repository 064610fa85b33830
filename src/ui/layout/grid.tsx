import type { ReactNode, Ref } from 'react';
import {
  type ScrollView as ScrollHandle,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { GutterWidth, RowHeight, ScreenWidth, SectionMargin, TotalColumn } from '@/foundation/grid';
import { ScrollView, type ScrollViewProps } from '@/ui/scroll/ScrollView';

interface RowMargins {
  /** In grid rows. */
  rowMarginTop?: number;
  rowMarginBottom?: number;
}

/** Puts the outermost columns' content at `SectionMargin` from the screen's edges: each column adds half a gutter. */
const SIDE = SectionMargin - GutterWidth / 2;

/** An absent or zero value sets nothing, so that `style` decides. */
const rows = (name: 'marginTop' | 'marginBottom' | 'height', count?: number): ViewStyle =>
  count ? { [name]: count * RowHeight } : {};

const margins = ({ rowMarginTop, rowMarginBottom }: RowMargins): ViewStyle => ({
  ...rows('marginTop', rowMarginTop),
  ...rows('marginBottom', rowMarginBottom),
});

/** The width of so many of the six columns, in px. */
export const columnCalculator = (span: number) =>
  ((ScreenWidth - 2 * SectionMargin + GutterWidth) * span) / TotalColumn;

export interface SectionProps extends ViewProps, RowMargins {
  /** No side margins. */
  isMax?: boolean;
  bottomBorder?: boolean;
}

export function Section({ rowMarginTop, rowMarginBottom, isMax, bottomBorder, style, ...rest }: SectionProps) {
  const look: ViewStyle = {
    minHeight: 1,
    ...(isMax ? {} : { marginHorizontal: SIDE }),
    ...margins({ rowMarginTop, rowMarginBottom }),
    ...(bottomBorder ? { borderBottomWidth: 8, borderBottomColor: ColorSet.gray8 } : {}),
  };
  return <View {...rest} style={[look, style]} />;
}

export interface ContainerSectionProps extends ViewProps, RowMargins {
  /** No side spacing. */
  isMax?: boolean;
}

export function ContainerSection({ rowMarginTop, rowMarginBottom, isMax, style, ...rest }: ContainerSectionProps) {
  const look = {
    ...(isMax ? {} : { paddingHorizontal: SectionMargin }),
    ...margins({ rowMarginTop, rowMarginBottom }),
  };
  return <View {...rest} style={[look, style]} />;
}

export interface RowProps extends ViewProps, RowMargins {
  rowHeight?: number;
  /** For a row whose parent has no side margins. */
  isParentMax?: boolean;
  /** No side spacing at all. */
  maxOut?: boolean;
}

/** @unused */
export function Row({ rowHeight, rowMarginTop, rowMarginBottom, isParentMax, maxOut, style, ...rest }: RowProps) {
  const look: ViewStyle = {
    // Not `flex: 1`: in a browser that makes neighbouring rows equally high, whatever they hold.
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 'auto',
    flexDirection: 'row',
    ...rows('height', rowHeight),
    ...margins({ rowMarginTop, rowMarginBottom }),
    ...(isParentMax && !maxOut ? { paddingHorizontal: SIDE } : {}),
  };
  return <View {...rest} style={[look, style]} />;
}

export interface ColProps {
  children?: ReactNode;
  /** Width in columns of six; without it the column takes its share of the free width. */
  span?: number;
  isMax?: boolean;
  rowHeight?: number;
  style?: StyleProp<ViewStyle>;
}

/** The inner view of a column, which holds its children. */
function ColView({ rowHeight, style, ...rest }: ViewProps & Pick<ColProps, 'rowHeight'>) {
  return <View {...rest} style={[rows('height', rowHeight), style]} />;
}

/** @unused */
export function Col({ children, span, isMax, rowHeight, style }: ColProps) {
  const look: ViewStyle = {
    justifyContent: 'center',
    ...(isMax ? {} : { paddingHorizontal: GutterWidth / 2 }),
    ...(span ? { width: columnCalculator(span) } : { flex: 1 }),
  };
  return (
    <View style={look}>
      <ColView rowHeight={rowHeight} style={style}>
        {children}
      </ColView>
    </View>
  );
}

export interface ContainerProps extends ScrollViewProps {
  isHorizontal?: boolean;
  scrollRef?: Ref<ScrollHandle>;
}

export function Container({ isHorizontal, scrollRef, ...rest }: ContainerProps) {
  return <ScrollView {...rest} ref={scrollRef} horizontal={isHorizontal} scrollIndicatorInsets={{ right: 1 }} />;
}

/** A full-width line. `color` is a colour value, not a key. */
export function Divider({ height, color }: { height?: number; color?: string }) {
  return <View style={{ width: '100%', height: height || StyleSheet.hairlineWidth, backgroundColor: color }} />;
}

/** A full-width bar between two parts of a page. */
export function Seperator({ rowHeight, color = 'gray8' }: { rowHeight?: number; color?: ColorKey }) {
  return <View style={{ width: '100%', height: (rowHeight || 1) * RowHeight, backgroundColor: ColorSet[color] }} />;
}
