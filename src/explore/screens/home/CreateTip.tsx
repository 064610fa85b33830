import { StyleSheet, View } from 'react-native';
import { getCreateTip, setCreateTip } from '@/foundation/storage/hints';
import { quietly } from '@/foundation/storage/quietly';
import { usePageData } from '@/ui/page/use-page-data';
import { FloatingMessage } from '@/ui/share/FloatingMessage';

const MAX_CLOSINGS = 3;

const readClosings = async () => (await getCreateTip()) || 0;

/** Points at the plus button above it, each time the page is opened anew, until the user has closed it often enough. */
export function CreateTip() {
  const { value: closings } = usePageData(null, readClosings, { reloadOn: [] });
  if (closings === undefined || closings >= MAX_CLOSINGS) return null;
  return (
    <View style={styles.place}>
      <FloatingMessage
        onClose={() => void quietly(setCreateTip(closings + 1))}
        placement="top-right"
        text="Note: To create events, posts, or list your training, click this button to continue."
      />
    </View>
  );
}

const styles = StyleSheet.create({
  // Takes up layout space instead of floating, so that it does not cover the tabs.
  place: { top: -6, zIndex: 1, marginHorizontal: 14 },
});
