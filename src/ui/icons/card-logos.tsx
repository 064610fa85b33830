/*
 * Draws payment card logos as a shared card outline with either a centred word or two circles on
 * top. Each logo sets `fill` after spreading its props, so the card keeps its own ground whatever
 * fill `Icon` passes, and the icon's `color` has no effect.
 */
import { Circle, Rect, Svg, Text } from 'react-native-svg';
import type { ShapeProps } from './shape';

/** A small payment card, 38 x 25, with the brand's plain sign on it. */
function CardLogo({ width, height, style, testID, fill, children }: ShapeProps) {
  // The half-unit offset keeps the one-unit border inside the view box: 0.5 + 37 + 0.5 = 38 across
  // and 0.5 + 24 + 0.5 = 25 down.
  return (
    <Svg height={height} style={style} testID={testID} viewBox="0 0 38 25" width={width}>
      <Rect fill={fill} height={24} rx={3} stroke="#e1e1e1" width={37} x={0.5} y={0.5} />
      {children}
    </Svg>
  );
}

/**
 * `y` is the text's baseline, so a third of the font size below the middle centres capitals by
 * eye: size 12 gives 16.5.
 */
function Name({ text, fill, size }: { text: string; fill: string; size: number }) {
  return (
    <Text
      fill={fill}
      fontFamily="Arial"
      fontSize={size}
      fontWeight="bold"
      textAnchor="middle"
      x={19}
      y={12.5 + size / 3}
    >
      {text}
    </Text>
  );
}

export const VisaLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#fff">
    <Name fill="#1a3a8f" size={12} text="VISA" />
  </CardLogo>
);

export const MasterCardLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#fff">
    <Circle cx={15.5} cy={12.5} fill="#e2231a" r={6.5} />
    <Circle cx={22.5} cy={12.5} fill="#f79e1b" fillOpacity={0.85} r={6.5} />
  </CardLogo>
);

export const AmexLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#2671b9">
    <Name fill="#fff" size={10} text="AMEX" />
  </CardLogo>
);

export const DinersLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#fff">
    <Name fill="#0a4a8c" size={8} text="DINERS" />
  </CardLogo>
);

export const UnionPayLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#0b6b74">
    <Name fill="#fff" size={7} text="UnionPay" />
  </CardLogo>
);

export const DiscoverLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#fff">
    <Name fill="#d9650c" size={6} text="DISCOVER" />
  </CardLogo>
);

export const JcbLogo = (props: ShapeProps) => (
  <CardLogo {...props} fill="#fff">
    <Name fill="#1b7a3d" size={12} text="JCB" />
  </CardLogo>
);
