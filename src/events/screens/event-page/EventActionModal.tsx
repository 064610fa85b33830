import { useState } from 'react';
import type { ModalStatus } from '@/foundation/common/actions';
import { ConfirmModal } from '@/ui/dialogs/ConfirmModal';
import { PagePart } from '@/ui/page/PagePart';
import type { PageData } from '@/ui/page/use-page-data';
import { PickerModal } from '@/ui/pickers/PickerModal';
import { PickerModalItem } from '@/ui/pickers/PickerModalItem';

interface EventActionModalProps {
  visible: boolean;
  setVisible: (visible: boolean) => void;
  /** Whether the user is an admin of the group. */
  isAdmin: Pick<PageData<boolean>, 'phase' | 'value' | 'reload'>;
  /** An event with participants cannot be deleted. */
  hasRsvp: boolean;
  isGame: boolean;
  /** Not an event that is over or canceled: its players would be told once more. */
  canCancel: boolean;
  manageEventRSVP: () => void;
  editEvent: () => void;
  updateScores: () => void;
  cancelEvent: () => void;
  deleteEvent: () => void;
  reportEvent: () => void;
}

enum EventMenuDialog {
  CANCEL,
  DELETE,
  CANNOT_DELETE,
}

const { CANCEL, DELETE, CANNOT_DELETE } = EventMenuDialog;

/** The menu of the event page. It asks before an event is canceled or deleted; the page carries everything out. */
export function EventActionModal(props: EventActionModalProps) {
  const { visible, setVisible, isAdmin, hasRsvp, isGame, canCancel } = props;
  const [shown, setShown] = useState<EventMenuDialog>();

  const dialogs: Record<EventMenuDialog, ModalStatus> = {
    [CANCEL]: {
      headerText: 'Cancel this event',
      text: 'Are you sure you want to cancel this event?',
      buttonText: 'Cancel Event',
      cancel: true,
      onPress: props.cancelEvent,
    },
    [DELETE]: {
      headerText: 'Delete this event',
      text: 'Are you sure you want to delete this event?',
      buttonText: 'Delete Event',
      cancel: true,
      onPress: props.deleteEvent,
    },
    [CANNOT_DELETE]: { text: 'This event cannot be deleted when there are participants.' },
  };

  return (
    <>
      <PickerModal setModalVisible={setVisible} visible={visible}>
        <PagePart data={isAdmin} what="The menu">
          {(mayManage) =>
            mayManage ? (
              <>
                <PickerModalItem label="ManageRSVP" onPress={props.manageEventRSVP} />
                <PickerModalItem label="Edit" onPress={props.editEvent} />
                {canCancel ? <PickerModalItem closesFirst label="Cancel" onPress={() => setShown(CANCEL)} /> : null}
                <PickerModalItem
                  closesFirst
                  label="Delete"
                  onPress={() => setShown(hasRsvp ? CANNOT_DELETE : DELETE)}
                />
                {isGame ? <PickerModalItem label="Update Score" onPress={props.updateScores} /> : null}
              </>
            ) : (
              <PickerModalItem label="Report this group" onPress={props.reportEvent} />
            )
          }
        </PagePart>
      </PickerModal>
      <ConfirmModal
        {...(shown === undefined ? {} : dialogs[shown])}
        setVisible={() => setShown(undefined)}
        visible={shown !== undefined}
      />
    </>
  );
}
