import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { handBack } from '@/foundation/navigation/hand-back';
import type { Routes } from '@/foundation/navigation/routes';
import type { HeaderSaveParams } from '@/foundation/navigation/screens';
import { Button } from '@/ui/buttons/Button';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { BottomBar } from '@/ui/layout/BottomBar';
import { SportList, toggled } from '../../shared/SportList';
import { useSportSearch } from '../../shared/use-sport-search';

interface ChooseSportScreenProps {
  navigation: {
    goBack: () => void;
    isFocused: () => boolean;
    setParams: (params: HeaderSaveParams) => void;
  };
  route: { params: Routes['ChooseSport'] };
}

export default function ChooseSportScreen({ navigation, route: { params } }: ChooseSportScreenProps) {
  const { selectedTypes = [], multiple = false, showApplyButton = false } = params;
  const search = useSportSearch();
  const [chosen, setChosen] = useState(() => selectedTypes.filter((sport) => sport != null));

  const save = () =>
    handBack(navigation, () => {
      if (params.multiple || params.showApplyButton) params.onSave(chosen);
      else params.onSave(chosen[0]);
    });
  useHeaderButton(navigation, showApplyButton ? () => setChosen([]) : save);

  return (
    <View style={styles.screen}>
      <SportList
        chosen={chosen}
        multiple={multiple}
        onPress={(sport) => setChosen(multiple ? toggled(chosen, sport) : [sport])}
        search={search}
      />
      {showApplyButton ? (
        <BottomBar floating>
          <Button backgroundColor="primary8" onPress={save} size="large" text="Apply" textColor="white" />
        </BottomBar>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorSet.white },
});
