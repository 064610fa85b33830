import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EEventType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { Icon, type IconName } from '@/ui/icons/Icon';
import { Container } from '@/ui/layout/grid';
import { TextBody, TextCaption } from '@/ui/text/texts';

interface Card {
  title: string;
  caption: string;
  icon: IconName;
  /** A copy takes its type from the event that is copied. */
  eventType?: EEventType;
}

const CARDS: Card[] = [
  {
    title: 'Public Event',
    caption: 'Anyone on or off QUORVEL',
    icon: 'event_public',
    eventType: EEventType.PublicEvent,
  },
  { title: 'Group Event', caption: 'Members of this group', icon: 'event_group', eventType: EEventType.GroupEvent },
  { title: 'Game', caption: 'Vs mode - Members of this group', icon: 'event_game', eventType: EEventType.Game },
  {
    title: 'Private Event',
    caption: 'Only people who are invited (ex: 1:1)',
    icon: 'event_private',
    eventType: EEventType.PrivateEvent,
  },
  { title: 'Copy Event', caption: 'Dublicate a past event', icon: 'event_copy' },
];

export default function ChooseEventTypeScreen({ route }: ScreenProps<'ChooseEventType'>) {
  const groupId = route.params?.groupId;
  const begin = (eventType?: EEventType) =>
    eventType ? navigate('CreateEventStepOne', { groupId, eventType }) : navigate('CopyEventList', { groupId });

  return (
    <Container contentContainerStyle={styles.cards}>
      {CARDS.map(({ title, caption, icon, eventType }) => (
        <Pressable
          accessibilityRole="button"
          key={title}
          onPress={() => begin(eventType)}
          style={({ pressed }) => [styles.card, pressed && styles.pressed]}
        >
          <View style={styles.circle}>
            <Icon name={icon} size={18} />
          </View>
          <View style={styles.texts}>
            <TextBody weight={1}>{title}</TextBody>
            <TextCaption style={styles.caption}>{caption}</TextCaption>
          </View>
          <Icon height={10} name="rightArrow" width={6} />
        </Pressable>
      ))}
    </Container>
  );
}

const styles = StyleSheet.create({
  cards: { gap: 16, padding: SectionMargin },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 72,
    paddingHorizontal: 16,
    paddingVertical: 8,
    borderRadius: 8,
    backgroundColor: ColorSet.white,
    boxShadow: '0px 2px 8px rgba(0, 0, 0, 0.12)',
  },
  pressed: { backgroundColor: ColorSet.gray9 },
  circle: {
    justifyContent: 'center',
    alignItems: 'center',
    width: 32,
    height: 32,
    borderRadius: 16,
    backgroundColor: ColorSet.primary10,
  },
  texts: { flex: 1 },
  caption: { lineHeight: 18 },
});
