import { useState } from 'react';
import { EGenderV510 } from '@/foundation/enums';
import { required } from '@/foundation/http/required';
import { getPhoto, type PhotoInfo } from '@/foundation/photos/photo';
import { useAct } from '@/ui/form/use-act';
import { ImagePickerModal } from '@/ui/photo/ImagePickerModal';
import { EImageHandler } from '@/ui/photo/image-handler';
import { ProfilePicture } from '@/ui/rows/ProfilePicture';
import { type ActingMember, useActingMember } from '../../hooks/use-acting-member';
import { useOwnMemberSync } from '../../hooks/use-own-member-sync';
import { useShowFailure } from '../../hooks/use-show-message';
import { getPrimaryMemberUser } from '../../member-facts';
import type { MemberInfo } from '../../records';
import { MemberService } from '../../service';
import { MEMBER_REQUEST_FAILED } from '../../texts/messages';

async function savePhoto({ group, userId, actorId }: ActingMember, memberId: number, photo: PhotoInfo | null) {
  // The call replaces the whole member, so all but the photo must be as it stands now.
  const member = required(await MemberService.getMemberByMemberId(group.id, memberId));
  const memberUser = required(getPrimaryMemberUser(member.memberUsers));
  const body = { ...member, gender: member.gender || EGenderV510.None, photo, memberUser };
  const saved = await (member.userId === userId
    ? MemberService.updateMemberByUser(userId, group.id, member.id, body)
    : MemberService.updateMemberByAdmin(group.id, member.id, { ...body, adminId: actorId }));
  required(saved?.memberId);
}

interface MemberPhotoProps {
  member: MemberInfo;
  editable: boolean;
  onSaved: (photo?: PhotoInfo) => void;
}

/** The picture at the head of the profile. A new one is saved at once. */
export function MemberPhoto({ member, editable, onSaved }: MemberPhotoProps) {
  const acting = useActingMember();
  const act = useAct();
  const showFailure = useShowFailure();
  const { afterChange } = useOwnMemberSync();
  const [isSheetOpen, setSheetOpen] = useState(false);
  const [isSaving, setSaving] = useState(false);

  async function setPhoto(photo: PhotoInfo | null) {
    setSaving(true);
    const isSaved = await act(() => savePhoto(required(acting), member.id, photo), {
      withSpinner: false,
      onFailure: showFailure(MEMBER_REQUEST_FAILED),
    });
    setSaving(false);
    if (!isSaved) return;
    onSaved(photo ?? undefined);
    afterChange(member);
  }

  return (
    <>
      <ProfilePicture
        edit={editable}
        isLoading={isSaving}
        onPress={editable && !isSaving ? () => setSheetOpen(true) : undefined}
        uri={getPhoto(member.photo)}
      />
      <ImagePickerModal
        imgHandlerType={EImageHandler.Member}
        isRemovable
        photo={member.photo}
        setPhoto={setPhoto}
        setVisible={setSheetOpen}
        visible={isSheetOpen}
      />
    </>
  );
}
