import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { getPhoto } from '@/foundation/photos/photo';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { FlatList } from '@/ui/lists/FlatList';
import { MemberRsvpItem } from './MemberRsvpItem';

/** Asks which of the user's members answers an event, and hands the choice to the screen that opened it. */
export default function ChooseRsvpMemberContainer({ navigation, route }: ScreenProps<'ChooseRsvpMember'>) {
  const { myMemberItems = [], selectedEventMemberItem, setSelectedEventMemberItem, onBack } = route.params;
  const [chosen, setChosen] = useState(selectedEventMemberItem);

  const next = () => {
    // A second press, while the screen slides away, would close the one below too.
    if (!chosen || !navigation.isFocused()) return;
    setSelectedEventMemberItem?.(chosen);
    navigation.goBack();
    onBack?.();
  };
  useHeaderButton(navigation, next, { disabled: !chosen });

  return (
    <FlatList
      contentContainerStyle={{ paddingBottom: 50 }}
      data={myMemberItems}
      extraData={chosen}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => (
        <MemberRsvpItem
          checked={item.id === chosen?.id}
          name={item.fullName}
          onPress={() => setChosen(item)}
          photo={getPhoto(item.photo)}
        />
      )}
    />
  );
}
