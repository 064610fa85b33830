import { Pressable } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { versionText } from '@/platform/app-info';
import { copyText } from '@/platform/clipboard';
import { pushMessages } from '@/platform/push-messages';
import { updateLabel } from '@/platform/update-label';
import { TextCaption } from '@/ui/text/texts';

/** The script that a release comes with. */
const FIRST_BUILD = '8';

const copyPushToken = async () => copyText(await pushMessages.getToken());

/** Which version of the app runs. For the testing of push messages, a long press copies the phone's token. */
export function VersionFooter() {
  return (
    <Pressable
      accessible={false}
      onLongPress={() => copyPushToken().catch(() => {})}
      style={{ flexGrow: 1, paddingHorizontal: SectionMargin, paddingVertical: 24, backgroundColor: ColorSet.gray8 }}
      tabIndex={-1}
    >
      <TextCaption>{`App Version ${versionText} (${updateLabel?.replace('v', '') || FIRST_BUILD})`}</TextCaption>
    </Pressable>
  );
}
