/*
 * Lays out a fixed page for organisations from the shared guide parts: a bulleted list,
 * illustrated reasons, and buttons that lead to creating a group or to a demo. The repeated texts
 * sit in two constants that the screen maps over, so a new bullet or card needs no change to the
 * layout. The page reads nothing from the store and keeps no state; its buttons act through
 * navigation alone.
 */
import { StyleSheet, View } from 'react-native';
import { navigate } from '@/foundation/navigation/service';
import { DEMO_URL } from '@/foundation/settings';
import { Button } from '@/ui/buttons/Button';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { EarthPicture, EmptyListPicture, NoEvent, NoPost, NoTraining } from '@/ui/pictures/empty-states';
import { TextBody } from '@/ui/text/texts';
import { Guide, GuideCard, GuideDivider, GuideHeading, Illustration } from './guide-parts';

/**
 * Each text is also the React key of its bullet, so the entries have to differ from one another.
 */
const ORGANIZATIONS = ['Soccer Teams', 'Soccer Clubs', 'Casual Groups', 'Leagues and Tournaments'];

/**
 * The numbers are part of the titles, so moving a card means renumbering by hand. The title is
 * also the card's key and has to be unique. The picture elements are created once, when the module
 * loads, and reused by later renders.
 */
const REASONS = [
  {
    picture: <EarthPicture />,
    title: '1. Huge soccer audience.',
    text: 'Reach the players, parents, coaches and admins who come to QUORVEL for soccer.',
  },
  {
    picture: <NoEvent />,
    title: '2. Soccer specific management features.',
    text: 'Schedule, communicate and collect payments without leaving the app.',
  },
  {
    picture: <NoTraining />,
    title: '3. Recruiting and registration.',
    text: 'Find players, hold tryouts, and take registrations for your club or league.',
  },
  {
    picture: <NoPost />,
    title: '4. Easy for players and parents.',
    text: 'The app is easy to use, and everybody can customize the home screen.',
  },
];

/** The guide for organisations. */
export default function HowToUseQuorvelScreen() {
  // The headings are passed as strings in braces because `\n` is a line break only there; in a
  // plain quoted JSX attribute the backslash and the letter would be shown as they are.
  return (
    <Guide>
      <GuideHeading text={'The Best Tool for\nSoccer Organizations'} />
      <TextBody>Organizers of every kind rely on the group features of QUORVEL.</TextBody>
      <View>
        {ORGANIZATIONS.map((kind) => (
          <TextBody key={kind}>{`• ${kind}`}</TextBody>
        ))}
      </View>
      <GuideDivider />

      <GuideHeading text={'Why use QUORVEL for\nsoccer organizations?'} />
      {REASONS.map(({ picture, title, text }) => (
        <GuideCard key={title} picture={picture} title={title}>
          <TextBody>{text}</TextBody>
        </GuideCard>
      ))}
      <GuideDivider />

      <Illustration>
        <EmptyListPicture />
      </Illustration>
      <TextBody>Keep management, communication, scheduling and payment in one place.</TextBody>
      <View style={styles.buttons}>
        <PrimaryButton onPress={() => navigate('CreateGroupStepOne')} size="large" text="Start now" />
        <Button
          backgroundColor="white"
          onPress={() => navigate('WebBrowser', { text: 'Group Feature', uri: DEMO_URL })}
          size="large"
          text="Get a demo"
          textColor="link"
        />
      </View>
      <GuideDivider />

      <View style={styles.dashboard}>
        <NoTraining />
        <TextBody style={styles.beside}>
          Organizers who log in on a computer also get the administrator dashboard.
        </TextBody>
      </View>
    </Guide>
  );
}

/**
 * `beside` gives the text the width that the picture leaves. Without `flex: 1` a long sentence in
 * a row would not shrink and could run past the edge of the screen.
 */
const styles = StyleSheet.create({
  buttons: { gap: 8 },
  dashboard: { flexDirection: 'row', alignItems: 'center', gap: 16 },
  beside: { flex: 1 },
});
