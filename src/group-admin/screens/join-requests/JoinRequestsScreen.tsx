import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import type { ScreenProps } from '@/foundation/navigation/screens';
import { goBack, push } from '@/foundation/navigation/service';
import { getPhoto } from '@/foundation/photos/photo';
import type { MemberInfo } from '@/members/records';
import { OutlineButton } from '@/ui/buttons/OutlineButton';
import { PrimaryButton } from '@/ui/buttons/PrimaryButton';
import { ImageWrapper } from '@/ui/images/ImageWrapper';
import { PagedList } from '@/ui/lists/PagedList';
import { wholeList } from '@/ui/lists/whole-list';
import { FailedNotice } from '@/ui/page/Notice';
import { PressableCard } from '@/ui/rows/PressableCard';
import { SaidByCard } from '@/ui/rows/SaidByCard';
import { TextBody } from '@/ui/text/texts';
import { type Decision, useJoinRequests } from './use-join-requests';

type Props = ScreenProps<'JoinRequests'>;

/** Where an admin lets people into a group, or turns them down. */
export default function JoinRequestsScreen({ navigation, route: { params } }: Props) {
  const { groupId } = params;
  // A notification can change the mounted screen's group. The opener's list and its setter belong to the first one.
  const [openedFor] = useState(groupId);
  return <Requests key={groupId} navigation={navigation} params={groupId === openedFor ? params : { groupId }} />;
}

function Requests({ navigation, params }: Pick<Props, 'navigation'> & Pick<Props['route'], 'params'>) {
  const { requests, phase, isGroupGone, mayDecide, adminRead, underWay, read, decide } = useJoinRequests(params, () => {
    if (navigation.isFocused()) goBack();
  });
  const joinRequestCount = requests.length;
  useEffect(() => navigation.setParams({ joinRequestCount }), [navigation, joinRequestCount]);

  return (
    <PagedList
      empty="No join requests"
      header={
        adminRead.hasFailed ? (
          <FailedNotice isRow retry={adminRead.reload} text="Your membership could not be loaded." />
        ) : undefined
      }
      list={wholeList({ value: requests, phase, isGone: isGroupGone, reload: read })}
      renderItem={(member) => (
        <RequestRow
          disabled={!mayDecide}
          member={member}
          onDecide={(decision) => void decide(member, decision)}
          underWay={underWay[member.id]}
        />
      )}
    />
  );
}

interface RequestRowProps {
  member: MemberInfo;
  disabled: boolean;
  underWay?: Decision;
  onDecide: (decision: Decision) => void;
}

function RequestRow({ member: { fullName, photo, userId }, disabled, underWay, onDecide }: RequestRowProps) {
  return (
    <PressableCard
      accessibilityLabel={fullName}
      onPress={() => push('ViewPlayerInfo', { userId: userId ?? undefined })}
      style={styles.row}
    >
      <ImageWrapper borderRadius={22} height={44} photoUrl={getPhoto(photo)} type="avatar" width={44} />
      <View style={styles.ruled}>
        <SaidByCard style={styles.name}>
          <TextBody numberOfLines={2}>{fullName}</TextBody>
        </SaidByCard>
        <View style={styles.buttons}>
          <PrimaryButton
            accessibilityLabel={`Accept ${fullName}`}
            disabled={disabled}
            onPress={() => onDecide('accept')}
            pending={underWay === 'accept'}
            size="medium"
            style={styles.button}
            text="Accept"
          />
          <OutlineButton
            accessibilityLabel={`Reject ${fullName}`}
            disabled={disabled}
            onPress={() => onDecide('reject')}
            outLineColor={disabled ? 'gray6' : undefined}
            pending={underWay === 'reject'}
            size="medium"
            style={styles.button}
            text="Reject"
          />
        </View>
      </View>
    </PressableCard>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: GutterWidth, paddingHorizontal: SectionMargin },
  // On a narrow phone the buttons move below the name.
  ruled: {
    flex: 1,
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    alignContent: 'center',
    gap: 8,
    minHeight: 72,
    paddingVertical: 12,
    borderBottomWidth: 1,
    borderBottomColor: ColorSet.gray8,
  },
  name: { flexGrow: 1, flexBasis: 100 },
  buttons: { flexDirection: 'row', gap: GutterWidth },
  button: { minWidth: 72, paddingHorizontal: 8 },
});
