/*
 * Renders a member's details and switches on a form that the caller owns, and keeps no state
 * itself. Values are read from that form and each change is written straight back to it, so saving
 * and checking stay with the caller. The two flags only decide which controls are open, read-only
 * or left out.
 */
import type { useForm } from '@/ui/form/use-form';
import { SettingsSeperator } from '@/ui/rows/SettingsSeperator';
import { WhiteSwitchBox } from '@/ui/rows/WhiteSwitchBox';
import { CountedInput, InputViewer } from '../../components/fields';
import { FormSection } from '../../components/form-layout';
import { BirthdayPicker, MembersGenderPicker } from './detail-pickers';
import type { MemberDraft } from './member-draft';

interface DetailFormProps {
  /**
   * Derived from the hook's own return type, so a change in useForm shows up here as a type error
   * instead of going unnoticed.
   */
  form: ReturnType<typeof useForm<MemberDraft, void>>;
  isAdmin: boolean;
  /** The member is the user or a child of theirs. */
  isOwn: boolean;
}

/** A member's details are for admins and the user behind the member to change, the switches for admins only. */
export function DetailForm({ form: { values, text, field, set }, isAdmin, isOwn }: DetailFormProps) {
  // Covers number, position, gender and birthday, but not the switches. The first switch shows the
  // opposite of isActive: for an active member it is off, and turning it on sets isActive to
  // false. The Admin switch is left out for others, which makes Membership the last row and is why
  // its border depends on isAdmin.
  const editable = isAdmin || isOwn;
  return (
    <>
      <FormSection title="Details">
        {editable ? (
          <>
            <CountedInput {...text('number')} keyboardType="number-pad" maxLength={3} placeholder="Jersey Number" />
            <CountedInput {...text('position')} maxLength={20} placeholder="Position" />
          </>
        ) : (
          <>
            <InputViewer title="Jersey Number" value={values.number} />
            <InputViewer title="Position" value={values.position} />
          </>
        )}
        <MembersGenderPicker {...field('gender')} editable={editable} />
        <BirthdayPicker {...field('dateOfBirth')} editable={editable} />
      </FormSection>
      <SettingsSeperator />
      <WhiteSwitchBox
        disabled={!isAdmin}
        isOn={!values.isActive}
        onPress={(isOn) => set('isActive', !isOn)}
        text="Not Active / Non Player"
      />
      <WhiteSwitchBox
        disabled={!isAdmin}
        isBorder={isAdmin}
        isOn={values.hasMembershipRole}
        onPress={(isOn) => set('hasMembershipRole', isOn)}
        subText="This member will be exempt from payment."
        text="Membership"
      />
      {isAdmin ? (
        <WhiteSwitchBox
          isBorder={false}
          isOn={values.hasAdminRole}
          onPress={(isOn) => set('hasAdminRole', isOn)}
          text="Admin"
        />
      ) : null}
    </>
  );
}
