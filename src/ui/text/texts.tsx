import type { ReactNode } from 'react';
import { type StyleProp, Text, type TextProps, type TextStyle } from 'react-native';
import { type ColorKey, ColorSet } from '@/foundation/colors';
import { linkKeys } from './link-keys';

interface CommonProps {
  children?: ReactNode;
  /** A step of the style's own size table; 0 is the largest. */
  size?: number;
  color?: ColorKey;
  style?: StyleProp<TextStyle>;
  onPress?: TextProps['onPress'];
  numberOfLines?: number;
  selectable?: boolean;
  accessibilityRole?: TextProps['accessibilityRole'];
}

interface WeightProps {
  weight?: number;
}

interface AlignProps {
  textAlign?: TextStyle['textAlign'];
}

type Weights = Record<number, TextStyle['fontWeight']>;

const HEAD = { sizes: [28, 24, 22, 18, 16, 14], lineHeights: [28, 30, 22, 26] };
const HEAD_WEIGHTS: Weights = { 1: '700', 2: '500' };
const SUBTITLE = { sizes: [16, 14, 12], lineHeights: [22, 26] };
const BODY = { sizes: [16, 14, 12], lineHeights: [22, 20] };
const CAPTION = { sizes: [14, 12], lineHeight: 14 };
const TEXT_WEIGHTS: Weights = { 0: '400', 1: '700', 2: '500' };

/** A step without a line height keeps the font's natural one. */
const lineHeightOf = (lineHeights: number[], step: number): TextStyle =>
  lineHeights[step] === undefined ? {} : { lineHeight: lineHeights[step] };

/** A text that can be pressed is a link, unless its owner gives it another role. */
const Words = (props: TextProps) => (
  <Text {...(props.onPress ? { accessibilityRole: 'link', ...linkKeys } : {})} {...props} />
);

export interface TextHeadProps extends CommonProps, WeightProps, AlignProps {
  /** Takes the line height of another step than `size`. */
  lineHeightStep?: number;
}

/** Headings. The line height always comes from the table, whatever `style` says. */
export function TextHead(props: TextHeadProps) {
  const { size = 0, color = 'gray2', weight = 0, style, textAlign, lineHeightStep, ...rest } = props;
  const look: TextStyle = {
    fontSize: HEAD.sizes[size],
    fontWeight: HEAD_WEIGHTS[weight] ?? 'bold',
    letterSpacing: -0.5,
    color: ColorSet[color],
    textAlign,
  };
  return <Words {...rest} style={[look, style, lineHeightOf(HEAD.lineHeights, lineHeightStep || size)]} />;
}

/** Bold titles of rows and sections. The line height always comes from the table, whatever `style` says. */
export function TextSubTitle({ size = 0, color = 'gray2', style, ...rest }: CommonProps) {
  const look: TextStyle = {
    fontSize: SUBTITLE.sizes[size],
    fontWeight: 'bold',
    letterSpacing: -0.3,
    color: ColorSet[color],
  };
  return <Words {...rest} style={[look, style, lineHeightOf(SUBTITLE.lineHeights, size)]} />;
}

export interface TextBodyProps extends CommonProps, WeightProps, AlignProps, Omit<TextProps, keyof CommonProps> {}

/** Running text. */
export function TextBody({ size = 0, color = 'gray2', weight = 0, style, textAlign, ...rest }: TextBodyProps) {
  const look: TextStyle = {
    fontSize: BODY.sizes[size],
    fontWeight: TEXT_WEIGHTS[weight] ?? '400',
    letterSpacing: -0.3,
    color: ColorSet[color],
    textAlign,
  };
  return <Words {...rest} style={[look, lineHeightOf(BODY.lineHeights, size), style]} />;
}

export interface TextCaptionProps extends CommonProps, WeightProps {
  testID?: string;
}

/** Small secondary text. */
export function TextCaption({ size = 0, color = 'gray4', weight = 0, style, ...rest }: TextCaptionProps) {
  const look: TextStyle = {
    fontSize: CAPTION.sizes[size],
    fontWeight: TEXT_WEIGHTS[weight] ?? '400',
    letterSpacing: -0.3,
    color: ColorSet[color],
    lineHeight: CAPTION.lineHeight,
  };
  return <Words {...rest} style={[look, style]} />;
}
