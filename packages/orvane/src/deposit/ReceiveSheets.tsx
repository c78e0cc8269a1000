import { ReceiveBottomsheet } from './ReceiveBottomsheet';
import { ReceiveQRBottomsheet } from './ReceiveQRBottomsheet';

export type ReceiveSheet = 'ways' | 'code';

interface ReceiveSheetsProps {
  open?: ReceiveSheet;
  onChange: (sheet?: ReceiveSheet) => void;
}

/** The ways to receive, and the code to which one of them leads. */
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
