/*
 * Builds the top of the event page from two parts: the area behind the navigation header, and a
 * block with the title and host. A public event fills the first part with its photo, and other
 * events leave an empty view there. The flags that depend on the time are worked out here with the
 * rules of `event-state` and handed to `GameScores`, which needs them for a game.
 */
import { StyleSheet, View } from 'react-native';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { EEventType } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { getEventKind } from '@/foundation/labels/option-labels';
import { getPhoto } from '@/foundation/photos/photo';
import { useAppDispatch } from '@/foundation/store/hooks';
import { useNow } from '@/foundation/time/use-now';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { ImageViewer } from '@/ui/images/ImageViewer';
import { TextBody, TextCaption, TextHead } from '@/ui/text/texts';
import type { CompetitionInfo, EventInfo } from '../../../records';
import { hasStarted, isPastEvent } from '../event-state';
import { GameScores } from './GameScores';
import { KindTag } from './KindTag';

interface HeaderProps {
  event: EventInfo;
  /**
   * Read separately from the event, so it may be missing at first. Until it is there, a game shows
   * its title in place of the score board.
   */
  competition?: CompetitionInfo;
  /**
   * The page turns this off for the host, who would otherwise be offered a chat with themselves.
   */
  showMessageButton: boolean;
}

/** The top of the event page: a public event's photo, the title or a game's score, and the host. */
export function Header({ event, competition, showMessageButton }: HeaderProps) {
  const { eventType, title, host, filters } = event;
  const dispatch = useAppDispatch();
  // The empty view takes this height, so that the title starts below the navigation header when
  // there is no photo.
  const headerHeight = useNavHeaderHeight();
  const photo = getPhoto(event.photo);
  // The kind may be unset. The tag is drawn only if the result has a `value`.
  const kind = getEventKind(filters?.publicEventType);
  // For an event from 18:00 to 20:00, both flags are false at 17:59, only `isStarted` is true at
  // 19:00, and both are true from 20:00 on.
  const isStarted = useNow((now) => hasStarted(event, now));
  const isOver = useNow((now) => isPastEvent(event, now));

  return (
    <>
      {eventType === EEventType.PublicEvent ? (
        <View>
          <ImageViewer photoCard={photo} photoOrigin={photo} />
          {kind.value ? <KindTag style={styles.tag} text={kind.label} /> : null}
        </View>
      ) : (
        <View style={{ height: headerHeight }} />
      )}
      <View style={styles.texts}>
        {eventType === EEventType.Game && competition ? (
          <GameScores competition={competition} hasEnded={isOver} hasStarted={isStarted} />
        ) : (
          <TextHead accessibilityRole="header" selectable size={1} textAlign="left">
            {title}
          </TextHead>
        )}
        <View style={styles.hostLine}>
          <View style={styles.host}>
            <TextCaption>Hosted by</TextCaption>
            <TextBody numberOfLines={1}>{`${host.firstName} ${host.lastName}`}</TextBody>
          </View>
          {showMessageButton ? (
            <OutlineButton
              onPress={() => dispatch(dispatchNavigatePrivateChat(host.id))}
              outLineColor="primary8"
              size="medium"
              style={styles.message}
              text="Message"
            />
          ) : null}
        </View>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  // Across the photo's lower edge.
  tag: { position: 'absolute', bottom: -12, left: SectionMargin },
  texts: { gap: 16, paddingHorizontal: SectionMargin, paddingTop: 24, paddingBottom: 20 },
  hostLine: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  host: { flex: 1, gap: 4 },
  message: { paddingHorizontal: 12 },
});
