import { Pressable, StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { openOtherApp } from '@/platform/open-other-app';
import { Icon } from '@/ui/icons/Icon';
import { ContactName, nameOf } from '../../components/ContactName';
import type { MemberUserInfo } from '../../records';
import { callLinkOf, mailLinkOf } from './contact-links';

interface ContactProps {
  contact: MemberUserInfo;
  /** Whether the member, not the contact, has an account. */
  hasAccount: boolean;
  onInvite: () => void;
}

export const ContactItem = (props: ContactProps) => (
  <View style={styles.row}>
    <ContactName caption={props.contact.relation} contact={props.contact} />
    <ContactButton {...props} />
  </View>
);

/** The best way to reach a contact: a call, else a mail, else an invitation to the app. */
function contactActionOf({ contact: { phone, email }, hasAccount, onInvite }: ContactProps) {
  if (phone) return { verb: 'Call', icon: 'phone', onPress: () => openOtherApp(callLinkOf(phone)) } as const;
  const mailLink = hasAccount && mailLinkOf(email);
  if (mailLink) return { verb: 'Email', icon: 'mail', onPress: () => openOtherApp(mailLink) } as const;
  return { verb: 'Invite', icon: email ? 'mail' : 'userPlus', onPress: onInvite } as const;
}

function ContactButton(props: ContactProps) {
  const { verb, icon, onPress } = contactActionOf(props);
  return (
    <Pressable
      accessibilityLabel={`${verb} ${nameOf(props.contact)}`}
      accessibilityRole="button"
      hitSlop={4}
      onPress={onPress}
      style={styles.button}
    >
      <Icon name={icon} size={20} />
      {icon === 'mail' && !props.hasAccount ? (
        <View style={styles.unverified}>
          <Icon name="failed" size={20} />
        </View>
      ) : null}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 44 },
  button: {
    justifyContent: 'center',
    alignItems: 'center',
    width: 36,
    height: 36,
    borderRadius: 18,
    backgroundColor: ColorSet.gray8,
  },
  unverified: { position: 'absolute', top: -8, right: -8, borderRadius: 10, backgroundColor: ColorSet.white },
});
