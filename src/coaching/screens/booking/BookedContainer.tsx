import { dispatchNavigatePrivateChat } from '@/chat/actions';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { useAppDispatch } from '@/foundation/store/hooks';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ResultPage } from '../../components/ResultPage';

/** Confirms a booking, and leads on to the chat with the coach. */
export default function BookedContainer({ navigation, route }: ScreenProps<'BookedPage'>) {
  const dispatch = useAppDispatch();
  const openChat = () => {
    // A second press, while the screen slides away, would close the one below too.
    if (!navigation.isFocused()) return;
    navigation.goBack();
    dispatch(dispatchNavigatePrivateChat(route.params?.userId ?? 0));
  };
  return (
    <ResultPage heading="Booked" icon="applied" text="You successfully booked your training session.">
      <PrimaryButton onPress={openChat} size="large" text="Ok" />
    </ResultPage>
  );
}
