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

interface TypeFace {
  /** Indexed by the `size` prop. */
  sizes: number[];
  /** Indexed by the `weight` prop; the first entry is the fallback. */
  weights: TextStyle['fontWeight'][];
  letterSpacing?: number;
  color: ColorKey;
}

export interface StyledTextProps extends CommonProps, WeightProps, AlignProps, Omit<TextProps, keyof CommonProps> {}

/**
 * Texts of one or two lines are the names and labels of rows: they stand beside their picture, also those in Arabic or
 * Hebrew. Longer text is aligned as its own script is.
 */
const isLabel = (numberOfLines = 0) => numberOfLines === 1 || numberOfLines === 2;

/**
 * Renders a text style's size, weight, letter spacing and colour, without a line height. A text with `onPress` has the
 * link role unless the caller sets another.
 */
export function styledText(
  face: TypeFace,
  { size = 0, weight = 0, color = face.color, textAlign, style, ...rest }: StyledTextProps,
) {
  const look: TextStyle = {
    fontSize: face.sizes[size],
    fontWeight: face.weights[weight] ?? face.weights[0],
    letterSpacing: face.letterSpacing,
    color: ColorSet[color],
    textAlign: textAlign ?? (isLabel(rest.numberOfLines) ? 'left' : undefined),
  };
  return <Text {...(rest.onPress ? { accessibilityRole: 'link', ...linkKeys } : {})} {...rest} style={[look, style]} />;
}

const HEAD: TypeFace = {
  sizes: [28, 24, 22, 18, 16, 14],
  weights: ['bold', '700', '500'],
  letterSpacing: -0.5,
  color: 'gray2',
};
export const BODY: TypeFace = {
  sizes: [16, 14, 12],
  weights: ['400', '700', '500'],
  letterSpacing: -0.3,
  color: 'gray2',
};
const SUBTITLE: TypeFace = { ...BODY, weights: ['bold'] };
const CAPTION: TypeFace = { ...BODY, sizes: [14, 12], color: 'gray4' };

const TextHeadWrapper = (props: StyledTextProps) => styledText(HEAD, props);
const TextSubTitleWrapper = (props: StyledTextProps) => styledText(SUBTITLE, props);
const TextBodyWrapper = (props: StyledTextProps) => styledText(BODY, props);
const TextCpationWrapper = (props: StyledTextProps) => styledText(CAPTION, props);

const LINE_HEIGHTS = { head: [28, 30, 22, 26], subtitle: [22, 26], body: [22, 20] };

/** A step without a line height keeps the font's natural one. */
export function lineHeightOf(kind: keyof typeof LINE_HEIGHTS, step = 0): TextStyle {
  const lineHeight = LINE_HEIGHTS[kind][step];
  return lineHeight === undefined ? {} : { lineHeight };
}

export interface TextHeadProps extends CommonProps, WeightProps, AlignProps {
  /** Takes the line height of another step than `size`. */
  lineHeightStep?: number;
}

/** For a short text that is pressed: a finger also hits the room above and below it, which takes no place. */
export const EASY_TO_PRESS: TextStyle = { paddingVertical: 12, marginVertical: -12 };

/** For a sentence of the app that may begin with an Arabic or Hebrew name, which would turn the order of its words round. */
export const IN_ENGLISH: TextStyle = { writingDirection: 'ltr' };

/** Headings. The line height always comes from the table, whatever `style` says. */
export function TextHead({ style, lineHeightStep, ...rest }: TextHeadProps) {
  return <TextHeadWrapper {...rest} style={[style, lineHeightOf('head', lineHeightStep || rest.size)]} />;
}

/** Bold titles of rows and sections. The line height always comes from the table, whatever `style` says. */
export function TextSubTitle({ style, ...rest }: CommonProps) {
  return <TextSubTitleWrapper {...rest} style={[style, lineHeightOf('subtitle', rest.size)]} />;
}

export type TextBodyProps = StyledTextProps;

/** Running text. */
export function TextBody({ style, ...rest }: TextBodyProps) {
  return <TextBodyWrapper {...rest} style={[lineHeightOf('body', rest.size), style]} />;
}

export interface TextCaptionProps extends CommonProps, WeightProps {
  testID?: string;
}

/** A text that is cut to a number of lines is clipped at its edge, which the letters' tails reach below. */
const ROOM_FOR_TAILS = { paddingBottom: 1, marginBottom: -1 };

/** Small secondary text. */
export function TextCaption({ style, ...rest }: TextCaptionProps) {
  return (
    <TextCpationWrapper {...rest} style={[{ lineHeight: 14 }, rest.numberOfLines ? ROOM_FOR_TAILS : null, style]} />
  );
}
