/*
 * Draws the switches and reports presses, without any state of its own. Values come down in
 * `switches`, and each callback gets the value the user wants, so a row changes only when the
 * parent passes new switches. The category rows exist only while push is on; their values outlive
 * the hiding because the parent keeps them.
 */
import { StyleSheet, View } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { WhiteSwitchBox } from '@/ui/rows/WhiteSwitchBox';
import { GrayBox } from '../../components/GrayBox';
import { PreferencesColumn } from '../../components/PreferencesColumn';
import type { Category, Switches } from './switches';

/**
 * The order on the screen, which differs from the order in which the categories are sent.
 * `category` is both the key into `switches` and the argument of the callback, so a new row needs
 * no handler.
 */
const ROWS: { category: Category; text: string; subText: string }[] = [
  { category: 'myActivitiesOn', text: 'My activities', subText: 'Notifications from my events and activities' },
  { category: 'groupAndEventOn', text: 'Group updates', subText: 'Your group schedule, discussion and info updates' },
  { category: 'boardOn', text: 'Community updates', subText: 'Get notified from a new posting in your local board' },
  { category: 'chatOn', text: 'Chat notifications', subText: 'Individual and group chats' },
];

interface Props {
  switches: Switches;
  /**
   * True while no setting is loaded or a write is running. It locks the e-mail row alone.
   */
  isEmailLocked: boolean;
  onPushNotificationsPress: (isOn: boolean) => void;
  onCategoryPress: (category: Category, isOn: boolean) => void;
  onEmailPress: (isOn: boolean) => void;
}

export function NotificationSettingsPresenter(props: Props) {
  const { switches, isEmailLocked, onPushNotificationsPress, onCategoryPress, onEmailPress } = props;
  const { pushNotificationsOn, emailNotificationsOn } = switches;
  return (
    <PreferencesColumn>
      <WhiteSwitchBox
        isBorder={pushNotificationsOn}
        isOn={pushNotificationsOn}
        onPress={onPushNotificationsPress}
        size={1}
        text="Push Notifications"
      />
      {pushNotificationsOn ? (
        <View style={styles.categories}>
          {ROWS.map(({ category, ...texts }, index) => (
            <WhiteSwitchBox
              {...texts}
              isBorder={index < ROWS.length - 1}
              isOn={switches[category]}
              key={category}
              onPress={(isOn) => onCategoryPress(category, isOn)}
              size={1}
            />
          ))}
        </View>
      ) : null}
      <GrayBox />
      <WhiteSwitchBox
        disabled={isEmailLocked}
        isBorder={false}
        isOn={emailNotificationsOn}
        onPress={onEmailPress}
        size={1}
        subText="Dont miss any updates from your groups"
        text="Email Notifications"
      />
    </PreferencesColumn>
  );
}

const styles = StyleSheet.create({ categories: { paddingLeft: 16, backgroundColor: ColorSet.white } });
