import type { ImageSourcePropType } from 'react-native';
import browse from '@/assets/images/intro/browse.webp';
import join from '@/assets/images/intro/join.webp';
import play from '@/assets/images/intro/play.webp';
import start from '@/assets/images/intro/start.webp';

export interface IntroSlide {
  content: string;
  subtitle: string;
  imageSource: ImageSourcePropType;
  /** The colour of the picture's sky, shown as a placeholder until it has loaded. */
  sky: string;
  /** The edge of the picture that stays visible when the screen is too short for all of it. */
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

/** Width divided by height. The pictures are taller than the space on any phone, and are cropped to fit. */
export const PICTURE_ASPECT_RATIO = 700 / 1440;
