/*
 * Shows one group's page: header, sections and a bar for joining. `useGroupPage` supplies the
 * data, `Sections` renders what `accessTo` permits for the group's privacy and the viewer's
 * membership, and `JoinBar` writes the outcome of a join back into that shared membership, so both
 * redraw together. Until a group is loaded, the body holds a loader or a failure notice, and
 * neither the bar nor the share modal is mounted.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dispatchNavigatePrivateChat } from '@/chat/actions';
import { EMemberStatus } from '@/foundation/enums';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { jumpTo } from '@/foundation/navigation/service';
import { useAppDispatch, useAppSelector } from '@/foundation/store/hooks';
import type { GroupInfo } from '@/groups/records';
import { useJoinGroup } from '@/groups/shared/use-join-group';
import { CustomNavHeader, useNavHeaderHeight } from '@/ui/header/CustomNavHeader';
import { BottomBar } from '@/ui/layout/BottomBar';
import { Container } from '@/ui/layout/grid';
import { PageLoader } from '@/ui/loading/PageLoader';
import { FailedNotice, GoneNotice } from '@/ui/page/Notice';
import { RefreshControl } from '@/ui/scroll/RefreshControl';
import { usePull } from '@/ui/scroll/use-pull';
import { profileOf } from '@/user/selectors';
import { GroupShareModal } from './GroupShareModal';
import { IJoinPopup } from './IJoinPopup';
import { AboutUs, HeaderInformation, IGroupTags, PrivateSection, Representative } from './info-sections';
import { EventsSection, ReviewsSection, TrainingsSection } from './list-sections';
import { accessTo, privacyOf, tagsOf } from './page-rules';
import { type GroupPageData, useGroupPage } from './use-group-page';
import { VerifyAddressBar } from './VerifyAddressBar';

type Props = ScreenProps<'GroupPage'>;

/** From this scroll offset on the header shows the group's name. */
const NAME_SCROLLED_AWAY = 32;

/** The mounted screen can receive another group; the key then resets its state. */
export default function GroupPageContainer(props: Props) {
  const { groupId, groupSlug } = props.route.params;
  // The slug is the key only when the route has no id. The same group opened by slug and then by
  // id therefore counts as another page and starts over.
  return <GroupPage {...props} key={groupId ?? groupSlug} />;
}

function GroupPage({ navigation, route }: Props) {
  const page = useGroupPage(route.params);
  const { group, membership } = page;
  const pull = usePull(page.refresh);
  const headerHeight = useNavHeaderHeight();
  // Follows the scroll offset both ways: 31 leaves it false, 32 makes it true, and scrolling back
  // up clears it again.
  const [showsName, setShowsName] = useState(false);
  const [isSharing, setSharing] = useState(false);
  // Reached only without a group and with nothing loading. While `group` is set the sections stay,
  // even if a refresh is running or has failed. A gone group gets no retry.
  const failure = page.isGone ? (
    <GoneNotice text="This group is no longer available." />
  ) : (
    <FailedNotice retry={page.refresh} />
  );

  return (
    <View style={styles.page}>
      <CustomNavHeader
        absoluteHeader={showsName}
        name={group?.name}
        navigation={navigation}
        onSharePress={group && (() => setSharing(true))}
      />
      <Container
        onScroll={({ nativeEvent }) => setShowsName(nativeEvent.contentOffset.y >= NAME_SCROLLED_AWAY)}
        refreshControl={<RefreshControl {...pull} />}
        scrollEventThrottle={16}
        style={{ marginTop: headerHeight }}
      >
        {group ? <Sections {...page} group={group} /> : page.isLoading ? <PageLoader /> : failure}
      </Container>
      {group ? (
        <>
          <JoinBar group={group} membership={membership} readAsMember={page.readAsMember} />
          <GroupShareModal group={group} setShowShareModal={setSharing} showShareModal={isSharing} />
        </>
      ) : null}
    </View>
  );
}

/**
 * Both children need a group that is certainly there; passing `group` again after the spread in
 * `GroupPage` hands them the narrowed value.
 */
type LoadedPage = GroupPageData & { group: GroupInfo };

function Sections({ group, membership, events, trainings, reviews, reviewCount }: LoadedPage) {
  const dispatch = useAppDispatch();
  const userId = useAppSelector(profileOf)?.id;
  const { representative, description } = group;
  const { checked, hasFailed, isMember } = membership;
  // A private group withholds both from a non-member, a closed one only the member count.
  const { showsMemberCount, showsActivities } = accessTo(privacyOf(group), isMember);
  // Unknown as long as the membership is: a member must not be told to join.
  const isLocked = checked && !hasFailed && !showsActivities;
  // Where activities are withheld, their place stays empty until the membership is known, and then
  // `PrivateSection` fills it. After a failed read it remains empty, as `JoinBar` offers the
  // retry. Reviews do not depend on access at all.
  return (
    <>
      <HeaderInformation group={group} showsMemberCount={showsMemberCount} />
      <IGroupTags tags={tagsOf(group)} />
      {representative?.id ? (
        <Representative
          name={`${representative.firstName} ${representative.lastName}`}
          onMessagePress={
            representative.id === userId ? undefined : () => dispatch(dispatchNavigatePrivateChat(representative.id))
          }
        />
      ) : null}
      {description ? <AboutUs description={description} /> : null}
      {showsActivities ? (
        <>
          <EventsSection events={events} group={group} />
          <TrainingsSection groupId={group.id} trainings={trainings} />
        </>
      ) : null}
      {isLocked ? <PrivateSection /> : null}
      <ReviewsSection count={reviewCount} groupId={group.id} reviews={reviews} />
    </>
  );
}

function JoinBar({ group, membership, readAsMember }: Pick<LoadedPage, 'group' | 'membership' | 'readAsMember'>) {
  const { join } = useJoinGroup();
  const { checked, hasFailed, isMember, isCandidate } = membership;
  // Hidden until the membership is known, or a member would briefly be offered to join.
  if (!checked) return null;
  // Has to come before the access check: after a failed read `isMember` proves nothing, and a
  // member could be told to join or to verify an address.
  if (hasFailed) {
    return (
      <BottomBar style={styles.notice}>
        <FailedNotice isRow retry={() => membership.refresh(true)} text="Your membership could not be loaded." />
      </BottomBar>
    );
  }
  if (!accessTo(privacyOf(group), isMember).showsJoinBar) return <VerifyAddressBar />;

  // The returned status is applied locally first, so the bar changes at once to "Pending" or "View
  // this group". Without a status nothing is touched, and the button to join remains.
  const joinGroup = async () => {
    const status = await join(group);
    if (status === EMemberStatus.Requested) membership.setIsCandidate(true);
    if (status === EMemberStatus.Enabled) membership.setIsMember(true);
    // An answer from before the press must not undo it.
    if (status) void membership.refresh();
    // A pending request opens nothing new, so only an accepted one reads the page again, which
    // brings the new member count and the members' events.
    if (status === EMemberStatus.Enabled) await readAsMember();
  };
  return (
    <IJoinPopup
      {...{ isMember, isCandidate }}
      onJoinGroupPress={() => void joinGroup()}
      onViewGroupPress={() => jumpTo('MyGroups', 'GroupHome', { groupId: group.id })}
    />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 }, notice: { paddingHorizontal: 0 } });
