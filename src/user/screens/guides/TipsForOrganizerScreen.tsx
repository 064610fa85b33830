/*
 * Explains the app as a vertical timeline in which each step has a dot, a card and a link into the
 * app. The content lives in STEPS, and the screen builds the paragraphs from it, so steps can be
 * added or moved there without touching the layout. `as const` keeps the routes as literal types,
 * which lets the compiler check them against what `navigate` accepts. Titles serve as React keys
 * and have to differ, while routes may repeat, as "Explore" does.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { navigate } from '@/foundation/navigation/service';
import { EarthPicture, EmptyListPicture, NoEvent, NoPost, NoTraining } from '@/ui/pictures/empty-states';
import { TextBody } from '@/ui/text/texts';
import { Guide, GuideCard, GuideDivider, GuideHeading } from './guide-parts';

/** Each paragraph has the word "here" between `before` and `after`, which opens the route. */
const STEPS = [
  {
    picture: <EarthPicture />,
    title: 'New to QUORVEL?',
    before: 'From pickups to tryouts, there are events near you. Start',
    after: 'to explore communities and join groups.',
    route: 'Explore',
  },
  {
    picture: <EmptyListPicture />,
    title: 'Player or Parent? Join your team or group.',
    before: 'Search for the name of your group',
    after: 'or follow a link that was shared with you. Then tap "Join this group" on the page of the group.',
    route: 'Search',
  },
  {
    picture: <NoTraining />,
    title: `Are you a team/club manager or${' '.repeat(35)}a group organizer?`,
    before: 'Create your group',
    after: 'and get scheduling, communication, payment and registration in one app.',
    route: 'CreateGroupStepOne',
  },
  {
    picture: <NoPost />,
    title: 'Stay tuned!',
    before: 'News of your games, chats and groups arrives',
    after: 'in real time, all in one place.',
    route: 'Notifications',
  },
  {
    picture: <NoEvent />,
    title: 'Find more events and groups',
    before: 'Look',
    after: 'for more events, and filter the groups to find your next community.',
    route: 'Explore',
  },
] as const;

/** The guide for new users and organisers. */
export default function TipsForOrganizerScreen() {
  // JSX drops whitespace around line breaks, so the spaces beside the link are written in template
  // strings: "Look", the link and "for more events" read "Look here for more events". The texts in
  // STEPS must therefore not bring spaces of their own at that place. Nesting the link in the
  // paragraph's text lets it wrap with the sentence. A line is drawn below each dot but the last:
  // with five steps, indexes 0 to 3 get one and index 4 does not.
  return (
    <Guide>
      <GuideHeading text="What’s QUORVEL?" />
      <TextBody>
        QUORVEL is a soccer community platform. It connects players and parents with soccer events near them in real
        time, hosted by a network of organizers.
      </TextBody>
      <TextBody>Our mission is to unite people through soccer and other sports.</TextBody>
      <GuideDivider />
      <GuideHeading text="How to use the QUORVEL app" />
      <View>
        {STEPS.map(({ picture, title, before, after, route }, index) => (
          <View key={title} style={styles.step}>
            <View style={styles.timeline}>
              <View style={styles.dot} />
              {index < STEPS.length - 1 ? <View style={styles.line} /> : null}
            </View>
            <View style={styles.card}>
              <GuideCard picture={picture} title={title}>
                <TextBody>
                  {`${before} `}
                  <TextBody color="link" onPress={() => navigate(route)}>
                    here
                  </TextBody>
                  {` ${after}`}
                </TextBody>
              </GuideCard>
            </View>
          </View>
        ))}
      </View>
    </Guide>
  );
}

/**
 * A row stretches its children to the tallest one, so the timeline is as high as the card and
 * `line` fills what the dot leaves. The distance between steps is padding inside the card for the
 * same reason: a margin or gap between the steps would interrupt the line.
 */
const styles = StyleSheet.create({
  step: { flexDirection: 'row', gap: 16 },
  timeline: { alignItems: 'center' },
  dot: { width: 10, height: 10, borderRadius: 5, backgroundColor: ColorSet.secondary9 },
  line: { flex: 1, width: 1, backgroundColor: ColorSet.gray7 },
  card: { flex: 1, paddingBottom: 24 },
});
