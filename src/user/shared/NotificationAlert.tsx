/*
 * Decides from three things whether the strip shows: the setting in the store, the phone's own
 * knowledge while the store has none, and a dismissal kept in local state. "Turn on" asks for the
 * system permission and then saves through `useSavePushSetting`. The strip is not hidden directly:
 * the save puts the setting that it has read back into the store, and the next render finds push
 * messages on.
 */
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { EUserSetting } from '@/foundation/enums';
import { SectionMargin } from '@/foundation/grid';
import { IMAGE_URL } from '@/foundation/settings';
import { orElse } from '@/foundation/storage/quietly';
import { useAppSelector } from '@/foundation/store/hooks';
import { watchReturn } from '@/platform/foreground';
import { useAct } from '@/ui/form/use-act';
import { IconWrapper } from '@/ui/icons/IconWrapper';
import { TextBody } from '@/ui/text/texts';
import { profileOf } from '../selectors';
import { askForPushPermission, showNativeNotiSettingsPopup } from './push/permission';
import { useIsPushOff } from './push/use-is-push-off';
import { useSavePushSetting } from './push/use-save-push-setting';

const BELL = { uri: `${IMAGE_URL}/icon/notiGreen@3x.png` };
const CROSS = { uri: `${IMAGE_URL}/icon/notiClose@3x.png` };

/** A strip that shows while this phone gets no push messages, and offers to turn them on. */
export function NotificationAlert() {
  const act = useAct();
  const profile = useAppSelector(profileOf);
  const userSetting = useAppSelector(({ auth }) => auth.userSetting);
  const isOffOnPhone = useIsPushOff();
  const savePushSetting = useSavePushSetting();
  const [isTurningOn, setTurningOn] = useState(false);

  // A dismissal lasts until the setting changes or the app returns to the foreground.
  const [closed, setClosed] = useState<{ forSetting: typeof userSetting }>();
  // The result of `watchReturn` goes to React as the effect's cleanup.
  useEffect(() => watchReturn(() => setClosed(undefined)), []);

  // `isOffOnPhone` is undefined until the phone has been looked at; that counts as not off, so the
  // strip does not flash at the start.
  const isOff = userSetting ? !userSetting.state : isOffOnPhone;
  // This return has to stay below all hooks, since React needs the same hooks in the same order at
  // each render.
  if (!profile || !isOff || closed?.forSetting === userSetting) return null;

  // A failed permission request counts as status 0 and opens the popup, but the save goes ahead
  // either way. As no `found` is passed, both kinds of message are written as given, not merged
  // with the back end's list.
  const activatePush = async () => {
    setTurningOn(true);
    if (!(await orElse(askForPushPermission(), 0))) showNativeNotiSettingsPopup('Settings');
    const settings = [EUserSetting.GroupAndEvent, EUserSetting.Chat];
    await act(() => savePushSetting(profile.id, { state: true, settings }), { withSpinner: false });
    setTurningOn(false);
  };

  return (
    <View style={styles.strip}>
      <IconWrapper height={16} name={BELL} width={16} />
      <TextBody size={1} style={styles.text}>
        Notifications turned off.
      </TextBody>
      <Pressable
        aria-busy={isTurningOn}
        disabled={isTurningOn}
        onPress={activatePush}
        role="button"
        style={styles.control}
      >
        <TextBody color={isTurningOn ? 'gray5' : 'secondary7'} size={1} style={styles.link} weight={1}>
          Turn on
        </TextBody>
      </Pressable>
      <Pressable
        aria-label="Dismiss"
        onPress={() => setClosed({ forSetting: userSetting })}
        role="button"
        style={[styles.control, styles.close]}
      >
        <IconWrapper height={16} name={CROSS} width={16} />
      </Pressable>
    </View>
  );
}

/**
 * The strip has no right padding because `close` brings its own, which extends the area that takes
 * the press to the edge.
 */
const styles = StyleSheet.create({
  strip: {
    minHeight: 40,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    paddingLeft: SectionMargin,
    backgroundColor: ColorSet.secondary10,
  },
  text: { flexShrink: 1 },
  link: { textDecorationLine: 'underline' },
  control: { alignSelf: 'stretch', justifyContent: 'center' },
  close: { marginLeft: 'auto', paddingLeft: 12, paddingRight: SectionMargin },
});
