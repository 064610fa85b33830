import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppSelector } from '@/foundation/store/hooks';
import { useHeaderTitle } from '@/ui/header/use-header-title';
import { Notice } from '@/ui/page/Notice';
import { Page } from '@/ui/page/Page';
import { profileOf } from '../../selectors';
import { PlayerProfile } from './PlayerProfile';
import { usePlayer } from './use-player';

/** The page of any person: what opens when a name or a photo is pressed. */
export default function ViewPlayerInfoScreen({ navigation, route }: ScreenProps<'ViewPlayerInfo'>) {
  const data = usePlayer(route.params);
  const own = useAppSelector(profileOf);
  const isUsers = own !== null && own.id === data.value?.id;
  const isOwn = isUsers && !data.value?.isChild;
  // The store's copy follows what the editor saves.
  const player = isOwn ? own : data.value;

  useHeaderTitle(navigation, player?.fullname);

  return (
    <Page data={{ ...data, value: player }}>
      {(found) =>
        found ? (
          <PlayerProfile isOwn={isOwn} isOwnChild={isUsers && !isOwn} player={found} />
        ) : (
          <Notice text="This player has no profile." />
        )
      }
    </Page>
  );
}
