import { useState } from 'react';
import type { ModalStatus } from '@/foundation/common/actions';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';

/**
 * A confirm dialog local to a screen. Unlike the global one, it opens without a delay. The screen must render `dialog`.
 */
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
