import { useState } from 'react';
import type { CardMovement } from './movement';

/**
 * State of the bottom sheets of a list of transactions: which transaction is selected, by a press on its row
 * or by a link, and which sheet is open.
 */
export function useMovementSheets(link?: { id?: CardMovement['id'] }) {
  /** The link that was opened last. Another one can be opened while the list is already on the screen. */
  const [openedLink, setFollowed] = useState(link);
  const [id, setId] = useState(link?.id);
  const [showMovementsDetail, setShowMovementsDetail] = useState(id !== undefined);
  const [showHelpBottomSheet, setShowHelpBottomSheet] = useState(false);

  if (link !== openedLink) {
    setFollowed(link);
    setId(link?.id);
    setShowMovementsDetail(link?.id !== undefined);
  }

  return {
    id,
    showMovementsDetail,
    setShowMovementsDetail,
    showHelpBottomSheet,
    setShowHelpBottomSheet,
    /** Closes the explanation of the fee and returns to the transaction, despite its name. */
    handleOpenHelpBottomSheet: () => {
      setShowHelpBottomSheet(false);
      setShowMovementsDetail(true);
    },
    openMovement: (movement: CardMovement['id']) => {
      setId(movement);
      setShowMovementsDetail(true);
    },
  };
}

export type MovementSheets = ReturnType<typeof useMovementSheets>;
