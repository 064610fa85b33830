import { useState } from 'react';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { TopSpace } from '@/ui/layout/TopSpace';
import { FailedNotice } from '@/ui/page/Notice';
import { MyGroupsHeader } from '../../components/MyGroupsHeader';
import { GroupHomeSkeleton } from './GroupHomeSkeleton';
import { GroupHomeView } from './GroupHomeView';
import type { Tab } from './TabbedScroll';
import { useOpenGroup } from './use-open-group';

/** A group as its member sees it. */
export default function GroupHomeContainer({ navigation, route }: ScreenProps<'GroupHome'>) {
  const groupId = Number(route.params?.groupId) || undefined;
  return (
    <>
      <TopSpace least={0} />
      {/* A link can change the group of the mounted screen; the key then resets its state. */}
      <Home groupId={groupId} key={groupId} navigation={navigation} />
    </>
  );
}

function Home({ groupId, navigation }: Pick<ScreenProps<'GroupHome'>, 'navigation'> & { groupId?: number }) {
  const { group, hasFailed, retry } = useOpenGroup(groupId, navigation);
  // Kept here because `GroupHomeView` unmounts while a screen above it has selected another group.
  const [tab, setTab] = useState<Tab>('menu');
  if (group) return <GroupHomeView group={group} onTabChange={setTab} tab={tab} />;
  return (
    <>
      <MyGroupsHeader clubName=" " groupName=" " />
      {hasFailed ? <FailedNotice retry={retry} /> : <GroupHomeSkeleton />}
    </>
  );
}
