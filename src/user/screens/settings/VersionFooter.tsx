import { Pressable } from 'react-native';
import { ColorSet } from '@/foundation/colors';
import { SectionMargin } from '@/foundation/grid';
import { quietly } from '@/foundation/storage/quietly';
import { versionText } from '@/platform/app-info';
import { copyText } from '@/platform/clipboard';
import { pushMessages } from '@/platform/push-messages';
import { updateLabel } from '@/platform/update-label';
import { TextCaption } from '@/ui/text/texts';

/** The build label while no over-the-air update is installed. */
const FIRST_BUILD = '8';

const copyPushToken = async () => copyText(await pushMessages.getToken());

/** Which version of the app runs. For the testing of push messages, a long press copies the phone's token. */
export function VersionFooter() {
  return (
    <Pressable
      accessible={false}
      onLongPress={() => quietly(copyPushToken())}
      style={{ flexGrow: 1, paddingHorizontal: SectionMargin, paddingVertical: 24, backgroundColor: ColorSet.gray8 }}
      tabIndex={-1}
    >
      <TextCaption>{`App Version ${versionText} (${updateLabel ?? FIRST_BUILD})`}</TextCaption>
    </Pressable>
  );
}
