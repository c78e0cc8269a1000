import { ReceiveBottomsheet } from './ReceiveBottomsheet';
import { ReceiveQRBottomsheet } from './ReceiveQRBottomsheet';

export type ReceiveSheet = 'ways' | 'code';

interface ReceiveSheetsProps {
  open?: ReceiveSheet;
  onChange: (sheet?: ReceiveSheet) => void;
}

/** The bottom sheet with the ways to receive coins, and the one with the QR code that it can open. */
export const ReceiveSheets = ({ open, onChange }: ReceiveSheetsProps) => (
  <>
    <ReceiveBottomsheet
      isOpen={open === 'ways'}
      onClose={() => onChange(undefined)}
      onShowCode={() => onChange('code')}
    />
    <ReceiveQRBottomsheet isOpen={open === 'code'} onClose={() => onChange(undefined)} />
  </>
);
