import { useState } from 'react';
import type { ModalStatus } from '@/foundation/common/actions';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

/** A screen's own dialog, which shows at once, unlike the app's. The screen draws `dialog`. */
export function useDialog() {
  const [content, setContent] = useState<ModalStatus>();
  const [visible, setVisible] = useState(false);
  return {
    show: (status: ModalStatus) => {
      setContent(status);
      setVisible(true);
    },
    dialog: <ConfirmModal {...content} setVisible={setVisible} visible={visible} />,
  };
}
