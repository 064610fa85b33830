/*
 * Lists titled samples that draw the row components with made-up values, in the variants where
 * their layout or behaviour differs. Samples that should react to presses are the components
 * `Switches`, `People` and `Comments`, which hold their own state; the others are drawn inline
 * with fixed props. Because those three call hooks, their `draw` has to run as part of a React
 * render.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Button } from '@/ui/buttons/Button';
import type { Sample } from '@/ui/gallery/sample';
import { PageSection } from '@/ui/layout/PageSection';
import { TextBody } from '@/ui/text/texts';
import { AccountSettingsSwitch } from './AccountSettingsSwitch';
import { CardPanel } from './CardPanel';
import { CommentRow, MoreCommentsLink } from './CommentRow';
import { EventCard } from './EventCard';
import { EventTypeItem } from './EventTypeItem';
import { PressableCard } from './PressableCard';
import { ProfilePicture } from './ProfilePicture';
import { SentComments } from './SentComments';
import { SettingsIconLinkItem } from './SettingsIconLinkItem';
import { SettingsInputItem } from './SettingsInputItem';
import { SettingsLinkItem } from './SettingsLinkItem';
import { SettingsPaymentCardItem } from './SettingsPaymentCardItem';
import { SettingsSeperator } from './SettingsSeperator';
import { SwitchItem } from './SwitchItem';
import { UserChosenButton } from './UserChosenButton';
import { UserItem } from './UserItem';
import { WhiteSwitchBox } from './WhiteSwitchBox';

/**
 * Makes a row pressable without any effect. Leaving the handler out would show something else, as
 * `RowFrame` then draws a plain box.
 */
const nothing = () => {};
/**
 * Shows how a component copes with too much text: `SettingsLinkItem` wraps it and grows,
 * `SettingsIconLinkItem` cuts it off after one line.
 */
const LONG = 'A label that is a good deal longer than the room there is on the narrowest phone';

/**
 * The switches share one state, apart from the disabled one, so pressing one shows that the others
 * follow their props. The second is inverted both ways: while `isOn` is false it stands on, and
 * switching it off passes false to its handler, which sets `isOn` to true.
 */
function Switches() {
  const [isOn, setOn] = useState(false);
  return (
    <>
      <SettingsInputItem isOn={isOn} onPress={setOn} value="Push notifications" />
      <SettingsInputItem
        icon={{ url: 'lock', width: 18, height: 18 }}
        isOn={!isOn}
        onPress={(on) => setOn(!on)}
        subtext="Only members see who takes part in the events of this group."
        value={LONG}
      />
      <SettingsInputItem disabled isOn value="Can't be changed" />
      <WhiteSwitchBox isBold isOn={isOn} onPress={setOn} size={1} subText="Individual and group chats" text="Chat" />
      <AccountSettingsSwitch icon={{ url: 'mail', width: 18, height: 18 }} isOn={isOn} onPress={setOn} value="Google" />
      <View style={{ paddingHorizontal: 24 }}>
        <SwitchItem on={isOn} onPress={setOn} text="All day" />
      </View>
    </>
  );
}

/**
 * `UserItem` treats the photo "string" as no photo, so this also tries out that case. The last
 * person is `hidden`, has no mark and therefore needs no handler.
 */
function People() {
  // Holds the full name itself, so the names in the list must differ. One string can match one of
  // them at most, which moves the mark instead of adding a second.
  const [chosen, setChosen] = useState('Ada Moreno');
  return (
    <View style={{ paddingHorizontal: 24 }}>
      {['Ada Moreno', 'Bartholomew Featherstonehaugh-Cholmondeley the Third'].map((fullName) => (
        <UserItem
          chosen={chosen === fullName}
          key={fullName}
          member={{ fullName, photo: 'string' }}
          onPress={() => setChosen(fullName)}
        />
      ))}
      <UserItem hidden member={{ fullName: 'Already in the channel' }} />
    </View>
  );
}

/**
 * Both comments share `isFavorited`, so a press on either heart changes the two together. The
 * counts stay fixed: 0 shows no number, 120 shows one beside the heart.
 */
function Comments() {
  const [isFavorited, setFavorited] = useState(false);
  // The time is taken anew on each render, so after a press on a heart both comments count as just
  // written again.
  const comment = { authorId: 1, authorName: 'Ana', onCreated: new Date().toISOString(), isFavorited };
  const presses = { onAuthorPress: nothing, onFavorite: () => setFavorited(!isFavorited), onMenuPress: nothing };
  return (
    <>
      <MoreCommentsLink onPress={nothing} />
      <CommentRow {...presses} comment={{ ...comment, body: 'Count me in', favoriteCount: 0 }} />
      <CommentRow {...presses} comment={{ ...comment, authorName: LONG, body: LONG.repeat(2), favoriteCount: 120 }} />
      <SentComments
        sent={[
          { id: 1, text: 'On its way', isStored: false },
          { id: 2, text: LONG, isStored: true },
        ]}
      />
    </>
  );
}

/**
 * An entry's `draw` is either one of the components above or an inline function that needs no
 * state.
 */
export const samples: Sample[] = [
  {
    title: 'PageSection',
    draw: () => (
      <PageSection caption="In which city is your group located?" heading="Location">
        <TextBody>Los Angeles, CA</TextBody>
      </PageSection>
    ),
  },
  {
    title: 'PressableCard',
    // A button within a pressable card, the case in which the card can't be a button itself.
    draw: () => (
      <PressableCard accessibilityLabel="Sunday pickup" onPress={nothing} style={{ gap: 8, padding: 24 }}>
        <TextBody>Sunday pickup</TextBody>
        <Button backgroundColor="gray8" onPress={nothing} text="Going?" />
      </PressableCard>
    ),
  },
  {
    title: 'CardPanel, EventCard',
    // The first card has all its lines and the default "Going?" button. The second has neither
    // date nor subtext, and its name is cut after two lines.
    draw: () => (
      <CardPanel buttonText="See more" heading="Events near you" onPress={nothing} text="Pickup games and tryouts.">
        <EventCard
          date={() => 'Sun, Jun 7, 6:00 PM'}
          name="Sunday pickup"
          onPress={nothing}
          subtext="Los Angeles, CA"
        />
        <EventCard buttonText="Join" name={LONG} onPress={nothing} />
      </CardPanel>
    ),
  },
  {
    title: 'SettingsLinkItem',
    // The last row shows the end of a group, with no rule, no arrow and a coloured label.
    draw: () => (
      <>
        <SettingsLinkItem onPress={nothing} value="Account settings" />
        <SettingsLinkItem onPress={nothing} value={LONG} />
        <SettingsSeperator />
        <SettingsLinkItem hideBottomBorder hideIcon onPress={nothing} textColor="primary8" value="Log out" />
      </>
    ),
  },
  {
    title: 'SettingsIconLinkItem',
    // The first three rows are single buttons, as no icon in them has a press. The fourth has no
    // `onPress`, so its right icon alone can be pressed. The fifth has both and becomes a card
    // named by its `value`.
    draw: () => (
      <>
        <SettingsIconLinkItem onPress={nothing} rightText="3" value="Join Requests" />
        <SettingsIconLinkItem newIcon onPress={nothing} rightText="New" value={LONG} />
        <SettingsIconLinkItem
          leftIcon={{ url: 'mail', width: 21, height: 21 }}
          onPress={nothing}
          subtext="Everybody in the group gets it, also those who have switched their notifications off, and then some."
          value="Send Email"
        />
        <SettingsIconLinkItem
          hideArrow
          leftIcon={{ url: 'mail', width: 18, height: 15 }}
          rightIcon={{ url: 'mailVerified', width: 24, height: 24, onPress: nothing, label: 'Verify' }}
          value="ada.moreno@quorvel.test"
        />
        <SettingsIconLinkItem
          onPress={nothing}
          rightIcon={{ url: 'edit', width: 20, height: 20, onPress: nothing, label: 'Edit' }}
          value="With an icon"
        />
      </>
    ),
  },
  { title: 'Switches', draw: Switches },
  {
    title: 'SettingsPaymentCardItem',
    // The first card has a menu and no `onPress`, so a press anywhere on the row, logo included,
    // opens the menu. The second has an `onPress` and no menu, so its logo gets no press of its
    // own and stays part of the row.
    draw: () => (
      <>
        <SettingsPaymentCardItem
          leftIcon={{ url: 'iconVisaCard', width: 38, height: 25 }}
          rightText="Default"
          showMenu
          value="****4242"
        />
        <SettingsPaymentCardItem
          leftIcon={{ url: 'iconMasterCard', width: 38, height: 25 }}
          onPress={nothing}
          value="****5100"
        />
      </>
    ),
  },
  {
    title: 'ProfilePicture: plain, to change, saving',
    // The first has no handler and is announced as an image; the other two are buttons called
    // "Change photo".
    draw: () => (
      <View style={{ flexDirection: 'row', justifyContent: 'space-evenly' }}>
        <ProfilePicture />
        <ProfilePicture edit onPress={nothing} />
        <ProfilePicture edit isLoading onPress={nothing} />
      </View>
    ),
  },
  { title: 'UserItem', draw: People },
  { title: 'CommentRow', draw: Comments },
  {
    title: 'EventTypeItem',
    draw: () => <EventTypeItem onPress={nothing} subtext="Anybody nearby can join" value="Public Event" />,
  },
  {
    title: 'UserChosenButton',
    // The marks stay as they are when pressed, since `marked` is fixed here and the component
    // keeps no state.
    draw: () => (
      <View style={{ flexDirection: 'row', gap: 12, paddingHorizontal: 24 }}>
        <UserChosenButton accessibilityLabel="Ana" marked onPress={nothing} />
        <UserChosenButton accessibilityLabel="Ben" onPress={nothing} />
      </View>
    ),
  },
];
