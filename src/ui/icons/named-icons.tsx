/*
 * Wraps entries of the icon table as components with default sizes, margin props and an optional
 * replacement picture. The wrappers put `name` after the spread props, so a caller cannot change
 * it, and their default sizes before, so a caller's size wins.
 */
import type { IconName } from './Icon';
import { type IconSource, IconWrapper, type IconWrapperProps } from './IconWrapper';
import type { Margins } from './shape';

/**
 * `name` is left out because each wrapper fixes it; `source` is the way to show something else.
 */
export interface NamedIconProps extends Margins, Omit<IconWrapperProps, 'name'> {
  /** Drawn in place of the component's own picture. */
  source?: IconSource;
}

/** As large as an entry of a group's menu, unless told otherwise. */
function Named(props: NamedIconProps & { name: IconName }) {
  // Height follows width, so `AddRed` with 24 is drawn 24 x 24. What remains in `margins` goes
  // into the style first, where the caller's `style` can override it.
  const { name, source = name, width = 48, height = width, style, testID, ...margins } = props;
  return <IconWrapper {...{ width, height, testID }} name={source} style={[margins, style]} />;
}

export const GrSchedule = (props: NamedIconProps) => <Named {...props} name="gr-Schedule" />;
export const GrBoard = (props: NamedIconProps) => <Named {...props} name="gr-Board" />;
export const GrMember = (props: NamedIconProps) => <Named {...props} name="gr-Member" />;
export const GrTraining = (props: NamedIconProps) => <Named {...props} name="gr-Training" />;
export const GrEmail = (props: NamedIconProps) => <Named {...props} name="gr-Email" />;
export const GrSubgroup = (props: NamedIconProps) => <Named {...props} name="gr-Subgroup" />;
export const GrReview = (props: NamedIconProps) => <Named {...props} name="gr-Review" />;
/** @unused */
export const GrPayment = (props: NamedIconProps) => <Named {...props} name="gr-Payment" />;
/** @unused */
export const GrRegistration = (props: NamedIconProps) => <Named {...props} name="gr-Registration" />;

export const AddRed = (props: NamedIconProps) => <Named width={24} {...props} name="add_red" />;
/** @unused */
export const AddBlack = (props: NamedIconProps) => <Named width={16} {...props} name="plusFilled" />;
/**
 * The unequal sides make `Icon` choose the tight `oblong` box, which keeps the arrow legible at
 * this size.
 */
export const RightArrow = (props: NamedIconProps) => (
  <Named height={10} width={6} {...props} name="iconFilledRightArrow" />
);
export const DownArrow = (props: NamedIconProps) => (
  <Named height={6} width={10} {...props} name="iconFilledDownArrow" />
);
/** @unused */
export const MarkerOutline = (props: NamedIconProps) => <Named width={24} {...props} name="iconOutlinePlaceholder" />;
