/*
 * Offers two rows that lead to the `Terms` and `PrivacyPolicy` routes; both names have to match
 * routes that the navigator knows.
 */
import { View } from 'react-native';
import { navigate } from '@/foundation/navigation/service';
import { SettingsLinkItem } from '@/ui/rows/SettingsLinkItem';

export default function TermsAndPrivacyScreen() {
  return (
    <View>
      <SettingsLinkItem onPress={() => navigate('Terms')} value="Terms" />
      <SettingsLinkItem onPress={() => navigate('PrivacyPolicy')} value="Privacy Policy" />
    </View>
  );
}
