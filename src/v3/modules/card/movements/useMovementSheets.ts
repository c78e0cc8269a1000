import { useState } from 'react';
import type { CardMovement } from './movement';

/** Which movement was chosen over a list, or by each link that leads there, and which of its two sheets is open. */
export function useMovementSheets(link?: { id?: CardMovement['id'] }) {
  const [followed, setFollowed] = useState(link);
  const [id, setId] = useState(link?.id);
  const [showMovementsDetail, setShowMovementsDetail] = useState(id !== undefined);
  const [showHelpBottomSheet, setShowHelpBottomSheet] = useState(false);
  if (link !== followed) {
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
    /** Leads from the explanation back to the movement. */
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
