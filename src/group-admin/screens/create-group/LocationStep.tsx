import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { navigate } from '@/foundation/navigation/service';
import { DEFAULT_PLACE_DATA } from '@/foundation/places/place';
import { convertAddress } from '@/foundation/text/addresses';
import { useHeaderButton } from '@/ui/header/use-header-button';
import { PageSection } from '@/ui/layout/PageSection';
import { LocationField } from '../../components/group-fields';
import type { WizardDraft } from './wizard-draft';

export default function LocationStep({ navigation }: ScreenProps<'CreateGroupStep1' | 'CreateGroupStepOne'>) {
  const [draft] = useState<WizardDraft>({});
  const [place, setPlace] = useState(DEFAULT_PLACE_DATA);
  const location = { ...place, address: convertAddress(place.address) };
  useHeaderButton(navigation, () => navigate('CreateGroupStep2', { groupData: { location }, draft }));

  return (
    <PageSection caption="In which city is your group located?" heading="Group's Location">
      <LocationField onChange={setPlace} value={location} />
    </PageSection>
  );
}
