/*
 * Lists sample drawings of the buttons for a gallery, each with a title and a `draw` function.
 * Most are wrapped in `Stack`, which gives them a store and a column on white. Two stores are
 * built once when the module loads, one online and one offline, and `Stack` picks between them.
 * That lets the network dependent buttons show either state without a real connection.
 */
import { configureStore } from '@reduxjs/toolkit';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Provider } from 'react-redux';
import { common } from '@/foundation/common/reducer';
import type { Sample } from '@/ui/gallery/sample';
import { Icon } from '@/ui/icons/Icon';
import { TextCaption } from '@/ui/text/texts';
import { BlackButton } from './BlackButton';
import { Button } from './Button';
import { GradientButton } from './GradientButton';
import { GrayButton } from './GrayButton';
import { IconButton } from './IconButton';
import { IconPress, MenuPress } from './IconPress';
import { ListTopButton } from './ListTopButton';
import { MainButton } from './MainButton';
import { OutlineButton } from './OutlineButton';
import { PrimaryButton } from './PrimaryButton';
import { RectangleButton } from './RectangleButton';
import { SecondaryButton } from './SecondaryButton';
import { StripeButton } from './StripeButton';
import { EmailLoginButton, FacebookLoginButton, GoogleLoginButton } from './sign-in-buttons';
import { Tag } from './Tag';
import { TagsContainer } from './TagsContainer';
import { WhiteButton } from './WhiteButton';

/**
 * The order matters: index 0 is online and index 1 offline, as `Stack` expects. Calling the
 * reducer with undefined state yields its initial state, and just the reachability is then
 * overridden.
 */
const stores = [true, false].map((isInternetReachable) => {
  const preloadedState = { common: { ...common(undefined, { type: '' }), isInternetReachable } };
  // The stores run without middleware, not even the toolkit's default set; the cast gets the empty
  // list past the type check.
  return configureStore({ reducer: { common }, preloadedState, middleware: () => [] as never });
});

const nothing = () => {};
/**
 * Longer than a button can show on one line, to reveal how labels wrap or get cut.
 */
const LONG = 'A label that is much too long for the width of any phone there is';

/**
 * With `offline` left out the online store is used. The null branch satisfies the type of an
 * indexed read; both indexes exist.
 */
function Stack({ offline, children }: { offline?: boolean; children: ReactNode }) {
  const store = stores[offline ? 1 : 0];
  return store ? (
    <Provider store={store}>
      <View style={{ gap: 12, paddingHorizontal: 24, paddingVertical: 8, backgroundColor: '#fff' }}>{children}</View>
    </Provider>
  ) : null;
}

/**
 * `as const` keeps each entry a pair of title and component, so the destructuring below is typed
 * correctly. Members must accept `disabled` and `pending`, as the shared sample sets both.
 */
const family = [
  ['PrimaryButton', PrimaryButton],
  ['SecondaryButton', SecondaryButton],
  ['GrayButton', GrayButton],
  ['WhiteButton', WhiteButton],
  ['OutlineButton', OutlineButton],
] as const;

/**
 * Titles are built from the component names here, so a button added to `family` gets its sample
 * without further code.
 */
export const samples: Sample[] = [
  ...family.map(([title, Member]) => ({
    title: `${title}: ready, disabled, pending, long`,
    // The four rows follow the order in the title. The long label is drawn at medium size, the
    // others at large.
    draw: () => (
      <Stack>
        <Member onPress={nothing} size="large" text="Save" />
        <Member disabled onPress={nothing} size="large" text="Save" />
        <Member onPress={nothing} pending size="large" text="Save" />
        <Member onPress={nothing} size="medium" text={LONG} />
      </Stack>
    ),
  })),
  {
    title: 'Shadows',
    // The two buttons pass different shadow kinds to the frame, primary and gray.
    draw: () => (
      <Stack>
        <PrimaryButton isShadow onPress={nothing} size="large" text="Save" />
        <GrayButton isShadow onPress={nothing} size="large" text="Save" />
      </Stack>
    ),
  },
  {
    title: 'BlackButton, OutlineButton, RectangleButton, StripeButton',
    // The rectangle buttons cover a fill without a border, a border without a fill, and a button
    // with no `size`. No callbacks are given, as `onPress` may be left out.
    draw: () => (
      <Stack>
        <BlackButton icon={{ url: 'apple', width: 18, height: 18 }} size="large" text="Continue with Apple" />
        <BlackButton pending size="large" text="Continue" />
        <OutlineButton
          icon={{ url: 'iconOutlinePrimaryAddcircular', width: 16, height: 16 }}
          outLineColor="primary8"
          size="medium"
          text="Add a location"
        />
        <View style={{ flexDirection: 'row', gap: 8 }}>
          <RectangleButton bgColor="gray8" size="medium" text="All" />
          <RectangleButton outLineColor="gray7" size="medium" text="This week" />
          <RectangleButton bgColor="secondary9" text="No size" textColor="white" />
        </View>
        <StripeButton isShadow size="large" text="Connect with Stripe" />
      </Stack>
    ),
  },
  ...[false, true].map((offline) => ({
    title: offline ? 'Offline' : 'Signing in',
    // The same three sign-in buttons are drawn in both stores. Offline adds one button that keeps
    // working, two that are disabled and one that answers a press with the alert.
    draw: () => (
      <Stack offline={offline}>
        <FacebookLoginButton onPress={nothing} />
        <GoogleLoginButton onPress={nothing} />
        <EmailLoginButton onPress={nothing} />
        {offline ? (
          <>
            <PrimaryButton onPress={nothing} size="large" text="Works offline" />
            <SecondaryButton onPress={nothing} size="large" text="Disabled" />
            <GrayButton onPress={nothing} size="large" text="Disabled" />
            <OutlineButton onPress={nothing} size="large" text="Says Network Error" />
          </>
        ) : null}
      </Stack>
    ),
  })),
  {
    title: 'Button: plain, icons, border, disabled, pending',
    // The second button takes icons in two ways, as a child and through `rightIcon`, each bringing
    // its own margin towards the text.
    draw: () => (
      <Stack>
        <Button onPress={nothing} text="Join" textColor="white" />
        <Button
          backgroundColor="white"
          borderColor="gray7"
          onPress={nothing}
          rightIcon={<Icon height={6} name="iconFilledDownArrow" style={{ marginLeft: 6 }} width={10} />}
          size="large"
          text="Going"
        >
          <Icon name="check" size={18} style={{ marginRight: 4 }} />
        </Button>
        <Button disabled onPress={nothing} text="Join" textColor="white" />
        <Button onPress={nothing} pending text="Join" textColor="white" />
      </Stack>
    ),
  },
  {
    title: 'IconButton, ListTopButton, GradientButton, Tag',
    // The gradient button is held to its minimum width of 72: less padding of 16, the icon of 16
    // and the gap of 4, the text has 36 left. The caption shows the space under a tag, its margin
    // of 8 plus the gap of 12, so 20.
    draw: () => (
      <Stack>
        <IconButton icon={<Icon name="iconOutlineGray2NavigationShare" size={16} />} onPress={nothing} text="Share" />
        <ListTopButton icon onPress={nothing} text="Add a package" />
        <GradientButton icon="iconOutlinePrimaryAddcircular" onPress={nothing} style={{ width: 72 }} text="Share" />
        <View style={{ flexDirection: 'row' }}>
          <Tag text="Soccer" />
          <Tag showBorder={false} size={1} text="Beginners" />
        </View>
        <TextCaption>The line below a tag</TextCaption>
      </Stack>
    ),
  },
  {
    title: 'IconPress, MenuPress',
    // Needs no store, so there is no `Stack`. The row direction matters: the menu button's
    // automatic left margin pushes it to the far end.
    draw: () => (
      <View style={{ flexDirection: 'row', paddingHorizontal: 24 }}>
        <IconPress icon="edit" label="Edit" onPress={nothing} />
        <MenuPress label="More" onPress={nothing} />
      </View>
    ),
  },
  {
    title: 'TagsContainer',
    // The container is positioned absolutely at the bottom and adds no height, so its parent needs
    // one of its own. The gray shows where the container lets the background through.
    draw: () => (
      <View style={{ height: 120, backgroundColor: 'gray' }}>
        <TagsContainer>
          <Tag text="Soccer" />
          <Tag text="Beginners" />
        </TagsContainer>
      </View>
    ),
  },
  {
    title: 'MainButton',
    // The same colour is drawn ready and pending, so the label and the dots can be compared.
    draw: () => (
      <Stack>
        <MainButton color="tertiary1" onPress={nothing} size="large" text="Continue" />
        <MainButton color="tertiary1" pending size="large" text="Continue" />
      </Stack>
    ),
  },
];
