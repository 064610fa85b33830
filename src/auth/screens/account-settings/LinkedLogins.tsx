import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GutterWidth, SectionMargin } from '@/foundation/grid';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { Icon } from '@/ui/icons/Icon';
import { PagePart } from '@/ui/page/PagePart';
import { AccountSettingsSwitch } from '@/ui/rows/AccountSettingsSwitch';
import { TextHead } from '@/ui/text/texts';
import { type LinkableProvider, useLinkedLogins } from './use-linked-logins';

/** As wide as the icons of the rows above. */
const MARK_WIDTH = 18;

const marks = {
  Facebook: <Icon color="facebook" name="facebookLogo" size={18} />,
  Google: <Icon color="google" name="logoFilledGray9Google" size={16} />,
};

/** Links Google and Facebook accounts as ways to log in. */
export function LinkedLogins() {
  const [refused, setRefused] = useState<LinkableProvider>('Google');
  const [isRefusalShown, setRefusalShown] = useState(false);
  const { logins, isOn, flip } = useLinkedLogins((provider) => {
    setRefused(provider);
    setRefusalShown(true);
  });
  return (
    <>
      <TextHead size={3} style={styles.heading}>
        Linked Account
      </TextHead>
      <PagePart data={logins} what="Your linked accounts">
        {() =>
          (['Facebook', 'Google'] as const).map((provider) => (
            <View key={provider} style={styles.row}>
              <AccountSettingsSwitch
                isOn={isOn(provider)}
                onPress={() => flip(provider)}
                style={{ paddingLeft: MARK_WIDTH + 8 }}
                value={provider}
              />
              <View style={styles.mark}>{marks[provider]}</View>
            </View>
          ))
        }
      </PagePart>
      <ConfirmModal
        buttonText="Ok"
        setVisible={setRefusalShown}
        text={`You can't disconnect ${refused} when ${refused} is the only way to log in.`}
        visible={isRefusalShown}
      />
    </>
  );
}

const styles = StyleSheet.create({
  heading: { margin: SectionMargin, marginBottom: 8 },
  // The switch rows reach half a gutter further out than the page's other rows.
  row: { paddingHorizontal: GutterWidth / 2 },
  mark: {
    position: 'absolute',
    left: SectionMargin,
    width: MARK_WIDTH,
    height: '100%',
    justifyContent: 'center',
    alignItems: 'center',
  },
});
