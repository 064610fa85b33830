import { photoAt } from '@server/pictures/photo';
import { EGender, EGenderV510 } from '@/foundation/enums';
import { isUser } from '@/members/is-user';
import { addMember, clubPerson, type StoredMember } from './members';
import { fullName, profileOf, type StoredUser, userById } from './users';
import { newId, type World } from './world';

type Id = number | null | undefined;

/** The full name of a user's child. Undefined for the user in person, who may have no member. */
export function childNameOf(world: World, userId: Id, memberId: Id): string | undefined {
  const user = userById(world, userId);
  const member = memberId ? clubPerson(world, memberId) : undefined;
  return user && member && !isUser(member, user) ? fullName(member) : undefined;
}

/** The same as notices write it, in bold. */
export function childInNotice(world: World, userId: Id, memberId: Id): string | undefined {
  const name = childNameOf(world, userId, memberId);
  return name && `{${name}}`;
}

const genderOf = (gender: StoredUser['gender']) => {
  if (gender === EGender.Male) return EGenderV510.Male;
  return gender === EGender.Female ? EGenderV510.Female : EGenderV510.None;
};

/** The user's own member in a club. It is created when the user first joins one of the club's groups. */
export function personInClub(world: World, clubId: number, user: StoredUser): StoredMember {
  const { firstName, lastName, gender, dateOfBirth, photo } = user;
  const known = world.members.find((member) => member.clubId === clubId && isUser(member, user));
  return (
    known ??
    addMember(world, {
      clubId,
      userId: user.id,
      firstName,
      lastName,
      gender: genderOf(gender),
      dateOfBirth,
      photo: photoAt(photo),
      memberUsers: [
        {
          id: newId(world),
          userId: user.id,
          firstName,
          lastName,
          email: profileOf(world, user).email,
          phone: null,
          relation: null,
          isPrimary: true,
        },
      ],
    })
  );
}
