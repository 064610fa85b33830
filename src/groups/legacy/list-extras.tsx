import { Notice } from '@/ui/page/Notice';
import { EmptyListPicture } from '@/ui/pictures/empty-states';
import { SettingsIconLinkItem } from '@/ui/rows/SettingsIconLinkItem';

// Rows and a picture for a list of the user's groups.

const SIZE = { width: 24, height: 24 };

/** @unused */
export const CreateGroupRow = ({ onPress }: { onPress: () => void }) => (
  <SettingsIconLinkItem
    hideArrow
    leftIcon={{ ...SIZE, url: 'iconOutlinePrimaryAddcircular' }}
    onPress={onPress}
    value="Create a group or team"
  />
);

/** @unused */
export const AllScheduleLink = ({ onPress }: { onPress: () => void }) => (
  <SettingsIconLinkItem leftIcon={{ ...SIZE, url: 'calendar' }} onPress={onPress} value="All upcoming schedule" />
);

/** @unused */
export const NoGroups = () => (
  <Notice text="No groups.">
    <EmptyListPicture />
  </Notice>
);
