import { useState } from 'react';
import type { CardMovement } from './movement';

/** Which movement was chosen over a list, and which of its two sheets is open. */
export function useMovementSheets(chosen?: CardMovement['id']) {
  const [id, setId] = useState(chosen);
  const [showMovementsDetail, setShowMovementsDetail] = useState(chosen !== undefined);
  const [showHelpBottomSheet, setShowHelpBottomSheet] = useState(false);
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
