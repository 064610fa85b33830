/*
 * Maps each icon name to a drawing, a default colour and the options that `Icon` reads when it
 * renders that name. Lucide icons, brand marks and card logos stand side by side because they are
 * all used through the same props. Most entries come from `line` or `solid`; two spread such a
 * result to add a view box of their own. `satisfies` checks every entry but keeps the literal
 * keys, and `IconName` is derived from them, so renaming a key turns its typed uses into compile
 * errors.
 */
import Apple from 'lucide-react-native/icons/apple';
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import ArrowUpDown from 'lucide-react-native/icons/arrow-up-down';
import Bell from 'lucide-react-native/icons/bell';
import Calendar from 'lucide-react-native/icons/calendar-days';
import Camera from 'lucide-react-native/icons/camera';
import Check from 'lucide-react-native/icons/check';
import CheckCheck from 'lucide-react-native/icons/check-check';
import ChevronDown from 'lucide-react-native/icons/chevron-down';
import ChevronLeft from 'lucide-react-native/icons/chevron-left';
import ChevronRight from 'lucide-react-native/icons/chevron-right';
import Circle from 'lucide-react-native/icons/circle';
import CircleAlert from 'lucide-react-native/icons/circle-alert';
import CircleCheck from 'lucide-react-native/icons/circle-check';
import CircleMinus from 'lucide-react-native/icons/circle-minus';
import CirclePlus from 'lucide-react-native/icons/circle-plus';
import CircleX from 'lucide-react-native/icons/circle-x';
import ClipboardPen from 'lucide-react-native/icons/clipboard-pen';
import Clock from 'lucide-react-native/icons/clock';
import Copy from 'lucide-react-native/icons/copy';
import CreditCard from 'lucide-react-native/icons/credit-card';
import Crown from 'lucide-react-native/icons/crown';
import DollarSign from 'lucide-react-native/icons/dollar-sign';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import FileText from 'lucide-react-native/icons/file-text';
import Globe from 'lucide-react-native/icons/globe';
import Grip from 'lucide-react-native/icons/grip-vertical';
import Heart from 'lucide-react-native/icons/heart';
import House from 'lucide-react-native/icons/house';
import Image from 'lucide-react-native/icons/image';
import ImagePlay from 'lucide-react-native/icons/image-play';
import Info from 'lucide-react-native/icons/info';
import Link from 'lucide-react-native/icons/link';
import Lock from 'lucide-react-native/icons/lock';
import Mail from 'lucide-react-native/icons/mail';
import MailCheck from 'lucide-react-native/icons/mail-check';
import MapIcon from 'lucide-react-native/icons/map';
import MapPin from 'lucide-react-native/icons/map-pin';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import Navigation from 'lucide-react-native/icons/navigation';
import Network from 'lucide-react-native/icons/network';
import Newspaper from 'lucide-react-native/icons/newspaper';
import Pencil from 'lucide-react-native/icons/pencil';
import Phone from 'lucide-react-native/icons/phone';
import Pin from 'lucide-react-native/icons/pin';
import Plus from 'lucide-react-native/icons/plus';
import Reply from 'lucide-react-native/icons/reply';
import Search from 'lucide-react-native/icons/search';
import Send from 'lucide-react-native/icons/send';
import Settings from 'lucide-react-native/icons/settings';
import Share from 'lucide-react-native/icons/share';
import Sliders from 'lucide-react-native/icons/sliders-horizontal';
import Square from 'lucide-react-native/icons/square';
import Star from 'lucide-react-native/icons/star';
import Tag from 'lucide-react-native/icons/tag';
import Trash from 'lucide-react-native/icons/trash-2';
import User from 'lucide-react-native/icons/user-round';
import UserPlus from 'lucide-react-native/icons/user-round-plus';
import Users from 'lucide-react-native/icons/users-round';
import Volleyball from 'lucide-react-native/icons/volleyball';
import Whistle from 'lucide-react-native/icons/whistle';
import X from 'lucide-react-native/icons/x';
import type { ComponentType } from 'react';
import type { ColorKey } from '@/foundation/colors';
import { FacebookMark, GoogleMark } from './brand-marks';
import { AmexLogo, DinersLogo, DiscoverLogo, JcbLogo, MasterCardLogo, UnionPayLogo, VisaLogo } from './card-logos';
import type { ShapeProps } from './shape';

/**
 * `Icon` hands the same set of props to whichever component it finds, so a new drawing must accept
 * them even if it ignores some.
 */
type Shape = ComponentType<ShapeProps>;

/**
 * A view box smaller than the 24 units enlarges the drawing, a bigger one shrinks it.
 * `newSmallIcon` uses `-8 -8 40 40`, so its drawing takes 24 / 40 = 60% of the side and stays
 * centred, as -8 + 20 = 12.
 */
export interface IconShape {
  shape: Shape;
  /** The colour when the caller names none. */
  color: ColorKey;
  /**
   * Makes `Icon` pass the ink as the fill too; left out, the fill is `none` and a Lucide shape
   * shows only its outline.
   */
  filled?: boolean;
  /** Path data drawn in white over a filled shape. */
  cutout?: string;
  /** The part of the 24 x 24 drawing that is shown. */
  viewBox?: string;
  /** The view box to use when width and height differ. */
  oblong?: string;
}

/**
 * An outlined entry. `oblong` counts only when width and height differ: `iconFilledRightArrow` at
 * 6 x 10 is cropped to `SIDE_ARROW`, while at 24 x 24 it shows the full drawing. The brand marks
 * and card logos are registered here as well, since they choose their own fill.
 */
const line = (shape: Shape, color: ColorKey = 'gray2', oblong?: string): IconShape => ({ shape, color, oblong });

/**
 * A filled entry. `Icon` passes the cutout as a child, so it shows only with a shape that renders
 * its children, as Lucide's do and the brand marks do not. There is no `oblong` here, so a given
 * `viewBox` holds for unequal sides as well.
 */
const solid = (shape: Shape, color: ColorKey = 'gray2', cutout?: string, viewBox?: string): IconShape => ({
  shape,
  color,
  filled: true,
  cutout,
  viewBox,
});

/**
 * Two lines of 8 units that cross at (12, 12), the centre of the circle.
 */
const PLUS = 'M8 12h8M12 8v8';
/**
 * Runs from (8, 12.5) by a relative step to (10.7, 15.2), then to the absolute point (16, 9.5). It
 * fits inside both the circle and the square, so round and square marks share it.
 */
const CHECK = 'm8 12.5 2.7 2.7L16 9.5';
/**
 * Draws (9, 9) to (15, 15), moves up 6 to (15, 9), then draws to (9, 15).
 */
const CROSS = 'm9 9 6 6m0-6-6 6';
// Tight view boxes for flat and narrow icons, which are rendered as small as 6 x 10.
const SIDE_ARROW = '7.5 4.5 9 15';
/**
 * `SIDE_ARROW` with its sides swapped. The 15 x 9 box has the proportions of a 10 x 6 icon, so it
 * fills it at a scale of 10 / 15 = 0.67; the full 24 x 24 drawing would be scaled by 6 / 24 = 0.25
 * and its lines would nearly vanish.
 */
const DOWN_ARROW = '4.5 7.5 15 9';
/**
 * A strip centred on (12, 12), reaching from 2.5 to 21.5 across and from 9.5 to 14.5 down, which
 * holds the row of three dots.
 */
const DOTS = '2.5 9.5 19 5';
/**
 * Lucide's envelope is 20 x 16 units; this box adds one unit on each side, enough for the outer
 * half of the line, 1.75 / 2 = 0.875.
 */
const LETTER = '1 3 22 18';
/** View boxes without padding, so that a checked mark is as large as the empty box it replaces. */
const ROUND = '1.1 1.1 21.8 21.8';
/**
 * Lucide's square starts at 3, and half the line weight brings its edge to 3 - 0.875 = 2.125, so a
 * box from 2.1 crops the padding without cutting the line. `ROUND` works the same way for the
 * circle, which starts at 2.
 */
const SQUARE = '2.1 2.1 19.8 19.8';

/** Every icon by its name. "Filled" and "On" names are solid, the others drawn in lines of one weight. */
export const iconShapes = {
  // Headers
  iconOutlineGray2NavigationBack: line(ChevronLeft, 'gray2', SIDE_ARROW),
  iconOutlineGray9NavigationBack: line(ChevronLeft, 'gray9', SIDE_ARROW),
  iconOutlineGray2NavigationClose: line(X),
  iconOutlineGray9NavigationClose: line(X, 'gray9'),
  iconOutlineGray2NavigationShare: line(Share),
  iconOutlineGray9NavigationShare: line(Share, 'gray9'),
  iconOutlineNavigationNormalSettings: line(Settings),
  iconFilledGray2NavigationMorethreedot: line(Ellipsis, 'gray2', DOTS),

  // Signing in and paying
  facebookLogo: line(FacebookMark, 'gray9'),
  logoFilledGray9Google: line(GoogleMark, 'gray9'),
  apple: solid(Apple, 'gray9'),
  iconFilledGray9Mail: line(Mail, 'gray9', LETTER),
  iconVisaCard: line(VisaLogo),
  iconMasterCard: line(MasterCardLogo),
  iconAmexCard: line(AmexLogo),
  iconDinersCard: line(DinersLogo),
  iconUnionCard: line(UnionPayLogo),
  iconDiscoverCard: line(DiscoverLogo),
  iconJcbCard: line(JcbLogo),
  iconCreditCard: line(CreditCard),

  // Tabs
  iconOutlineNavigationNormalMe: line(House, 'gray4'),
  iconFilledNavigationPressedMe: solid(House, 'gray2', 'M9 21v-8h6v8'),
  search: line(Search, 'gray4'),
  searchFilled: solid(Search, 'gray2', 'M7 11a4 4 0 0 1 4-4'),
  igroup: line(Users, 'gray4'),
  igroupfilled: solid(Users),
  bell: line(Bell, 'gray4'),
  bellFilled: solid(Bell),
  chat: line(MessageCircle, 'gray4'),
  chatFilled: solid(MessageCircle),

  // Arrows, plus marks and crosses
  rightArrow: line(ChevronRight, 'gray5', SIDE_ARROW),
  iconFilledRightArrow: line(ChevronRight, 'gray2', SIDE_ARROW),
  iconFilledDownArrow: line(ChevronDown, 'gray2', DOWN_ARROW),
  downInactive: line(ChevronDown, 'gray5', DOWN_ARROW),
  path3Copy3: line(ChevronDown, 'gray2', DOWN_ARROW),
  iconOutlinePrimaryAddcircular: line(CirclePlus, 'primary8'),
  add_red: line(Plus, 'primary8'),
  plusFilled: solid(Circle, 'gray2', PLUS),
  plus: line(Plus),
  plus_gray2: line(Plus),
  close: solid(Circle, 'gray5', CROSS),
  close_white: line(X, 'white'),
  'close-round': line(CircleX),
  remove: line(CircleMinus, 'gray4'),

  // Marks
  check: line(Check, 'secondary9'),
  check_white: line(Check, 'white'),
  checkdisabled: line(Check, 'gray6'),
  roundOn: solid(Circle, 'primary8', CHECK, ROUND),
  squareOn: solid(Square, 'primary8', CHECK, SQUARE),
  iconOnCheckbutton: solid(Circle, 'primary8', CHECK, ROUND),
  applied: line(CircleCheck, 'secondary9'),
  failed: line(CircleAlert, 'primary8'),
  chatnoread2: line(CheckCheck, 'gray5'),
  marked: line(CheckCheck),
  newSmallIcon: { ...solid(Circle, 'secondary8'), viewBox: '-8 -8 40 40' },

  // People and places
  userBig: line(User, 'gray5'),
  userPlus: line(UserPlus),
  crown: line(Crown),
  iconOutlinePlaceholder: line(MapPin),
  pickup_secondary9: line(MapPin, 'secondary9'),
  map: line(MapIcon),
  navigation: line(Navigation),

  // Types of events
  event_public: line(Globe, 'primary8'),
  event_group: line(Users, 'primary8'),
  event_game: line(Volleyball, 'primary8'),
  event_private: line(Lock, 'primary8'),
  event_copy: line(Copy, 'primary8'),

  // Group menu
  'gr-Schedule': line(Calendar),
  'gr-Board': line(Newspaper),
  'gr-Member': line(Users),
  'gr-Training': line(Whistle),
  'gr-Email': line(Mail),
  'gr-Subgroup': line(Network),
  'gr-Review': line(Star),
  'gr-Payment': line(CreditCard),
  'gr-Registration': line(ClipboardPen),

  // Things and actions
  iconOutlineSearch: line(Search, 'gray5'),
  iconOutlinePicture: line(Image),
  combinedShape: line(Image, 'gray5'),
  profilePhoto: { ...line(Camera, 'white'), viewBox: '-7 -7 38 38' },
  size: line(ArrowUpDown),
  sort: line(ArrowUpDown),
  filter: line(Sliders),
  mail: line(Mail, 'gray2', LETTER),
  mailVerified: line(MailCheck, 'secondary9'),
  phone: line(Phone),
  calendar: line(Calendar),
  clock: line(Clock),
  cash: line(DollarSign),
  card: line(CreditCard),
  ball: line(Volleyball),
  training: line(Whistle),
  tag: line(Tag),
  pin: line(Pin),
  star: line(Star, 'gray6'),
  starFilled: solid(Star, 'error'),
  like: line(Heart, 'gray4'),
  likeFilled: solid(Heart, 'primary8'),
  comment: line(MessageCircle, 'gray4'),
  reply: line(Reply),
  send: line(Send, 'primary8'),
  send_empty: line(Send, 'gray6'),
  gif: line(ImagePlay),
  file: line(FileText),
  link: line(Link),
  copy: line(Copy),
  edit: line(Pencil),
  trash: line(Trash),
  drag: line(Grip, 'gray5'),
  continue: line(ArrowRight),
  lock: line(Lock),
  info: line(Info, 'gray4'),
} satisfies Record<string, IconShape>;
