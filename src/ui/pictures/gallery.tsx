/*
 * Lists the drawn pictures, and one shipped image, for the gallery. Most are drawn without props,
 * so they appear at their default sizes.
 */
import { View } from 'react-native';
import join from '@/assets/images/intro/join.webp';
import type { Sample } from '@/ui/gallery/sample';
import { BoringSoccerPicture } from './BoringSoccerPicture';
import { EventKindPicture } from './EventKindPicture';
import { EarthPicture, EmptyListPicture, NoEvent, NoPost, NoResultsPicture, NoTraining } from './empty-states';
import { Logo } from './Logo';
import { NoNetworkPicture } from './NoNetworkPicture';
import { ShippedPicture } from './ShippedPicture';

/**
 * `as const` keeps 'row' and 'wrap' as literal types, which the `style` of a `View` requires.
 */
const row = { flexDirection: 'row', flexWrap: 'wrap', gap: 16, paddingHorizontal: 24 } as const;

export const samples: Sample[] = [
  {
    title: 'Logo',
    // The logo at its default width of 48, at twice that, and in white on a coloured ground, where
    // the default colour would hardly show.
    draw: () => (
      <View style={row}>
        <Logo />
        <Logo width={96} />
        <View style={{ padding: 16, backgroundColor: '#fb0a12' }}>
          <Logo color="white" width={120} />
        </View>
      </View>
    ),
  },
  {
    title: 'Empty states',
    // Sizes differ here, so the row wraps.
    draw: () => (
      <View style={row}>
        <NoEvent />
        <NoPost />
        <NoTraining />
        <NoResultsPicture />
        <EmptyListPicture />
        <EarthPicture />
        <NoNetworkPicture />
        <BoringSoccerPicture />
      </View>
    ),
  },
  {
    title: 'Events without a photo',
    // One picture for each value that `kind` allows.
    draw: () => (
      <View style={row}>
        <EventKindPicture kind="game" />
        <EventKindPicture kind="private" />
        <EventKindPicture kind="group" />
      </View>
    ),
  },
  {
    title: 'A picture that comes with the app',
    // An image file has no default size in `ShippedPicture`, so both measures are given.
    draw: () => (
      <View style={row}>
        <ShippedPicture height={288} source={join} width={140} />
      </View>
    ),
  },
];
