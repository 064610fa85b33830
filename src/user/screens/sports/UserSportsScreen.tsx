/*
 * Lets the user tick sports and stores the choice. The stored sports and the searchable list feed
 * the choice hook, whose ticks go both to the list and to the shared save hook. In a sign-up the
 * save runs in the background while the next step opens; otherwise it is awaited and the screen
 * closes.
 */
import { SportList } from '@/events/shared/SportList';
import { useSportSearch } from '@/events/shared/use-sport-search';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack } from '@/foundation/navigation/service';
import { action } from '@/foundation/store/actions';
import { useAppDispatch } from '@/foundation/store/hooks';
import { Page } from '@/ui/page/Page';
import { useStoredData } from '@/ui/page/use-stored-data';
import { GET_USER_SPORTS_REQUEST, GET_USER_SPORTS_SUCCESS, putUserSportsAction } from '../../actions';
import { mergeChoice } from '../../components/merge-choice';
import { storedSports } from '../../components/stored-choices';
import { useSaveChoice } from '../../components/use-save-choice';
import { UserService } from '../../service';
import { useNextSignupStep } from './use-next-signup-step';
import { useSportChoice } from './use-sport-choice';

export default function UserSportsScreen({ navigation, route }: ScreenProps<'UserSports'>) {
  const { fromSignup = false, fromModal = false } = route.params ?? {};
  const dispatch = useAppDispatch();
  const search = useSportSearch();
  const stored = useStoredData(storedSports);
  // Soccer is suggested in a sign-up and after the announcement, but not when the screen is opened
  // from the settings.
  const { first, chosen, toggle } = useSportChoice(search, stored.value, fromSignup || fromModal);
  const nextSignupStep = useNextSignupStep(fromSignup);

  const idsOf = (sports: { id: number }[]) => sports.map(({ id }) => id);
  const ids = idsOf(chosen);
  // The sign-up goes on without waiting for the save. Elsewhere the screen closes, so it waits until the save has
  // succeeded.
  const saveInBackground = () => {
    // A user who comes back before the save has ended finds the same ticks.
    dispatch(action(GET_USER_SPORTS_SUCCESS, { sports: chosen }));
    dispatch(putUserSportsAction(ids));
  };
  const saveAndWait = async (userId: number) => {
    // Reads the server again, so that a sport added elsewhere survives: with tennis stored here,
    // tennis and baseball ticked, and tennis and soccer on the server, all three are written.
    const sports = await mergeChoice(UserService.getUserSports(userId), stored.value, chosen);
    await UserService.updateUserSports(userId, idsOf(sports));
    // Known at once, as the next read may fail.
    dispatch(action(GET_USER_SPORTS_SUCCESS, { sports }));
    dispatch(action(GET_USER_SPORTS_REQUEST));
  };
  // `isReady` stays false until the stored sports are known, so a failed read cannot lead to
  // overwriting them. An empty stored list counts as known.
  useSaveChoice(navigation, {
    ids,
    firstIds: idsOf(first),
    isReady: stored.value !== undefined,
    emptyMessage: 'Please select 1 or more sports and activities',
    save: fromSignup ? saveInBackground : saveAndWait,
    onSaved: fromSignup ? nextSignupStep : goBack,
  });

  return <Page data={stored}>{() => <SportList chosen={chosen} multiple onPress={toggle} search={search} />}</Page>;
}
