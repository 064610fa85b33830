import type { ImageSourcePropType } from 'react-native';
import browse from '@/assets/images/intro/browse.webp';
import join from '@/assets/images/intro/join.webp';
import play from '@/assets/images/intro/play.webp';
import start from '@/assets/images/intro/start.webp';

export interface IntroSlide {
  content: string;
  subtitle: string;
  imageSource: ImageSourcePropType;
  /** The colour of the picture's sky: it stands there until the picture does. */
  sky: string;
  /** The edge of the picture that stays in sight where the room is too low for all of it. */
  anchor?: 'top' | 'bottom';
}

export const slides: IntroSlide[] = [
  {
    content: 'Join a Group or Team',
    subtitle: 'Unite with people who love your favorite activities as much as you do.',
    imageSource: join,
    sky: '#d9ecf5',
  },
  {
    content: 'Browse Activities in One Place',
    subtitle: 'Get an overview of upcoming sports events, activity posts, and other intel at a glance.',
    imageSource: browse,
    sky: '#ffe9d0',
    anchor: 'top',
  },
  {
    content: 'Play and Learn',
    subtitle: 'Join pickup games, sports events, outdoor experiences, and expert-led classes in your neighborhood.',
    imageSource: play,
    sky: '#daf0e6',
  },
  {
    content: 'Start a Group',
    subtitle: 'Gain the tools to easily build, manage, and grow a community around your passion.',
    imageSource: start,
    sky: '#e6e0f9',
  },
];

/** Width by height of the pictures: taller than the room of any phone, which shows as much of them as it can. */
export const PICTURE_SHAPE = 700 / 1440;
