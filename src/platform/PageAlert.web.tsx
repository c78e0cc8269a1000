import { DialogQueue, DialogQueueContext, NorvelaModal, ThemeProvider } from '@zelto/norvela';
import { useState } from 'react';
import type { AlertButton, NativeAlert } from './alert.types';

/** In milliseconds, until the dialog has faded out. */
const GONE_AFTER = 500;

interface PageAlertProps extends NativeAlert {
  theme: string;
  onHidden: () => void;
}

/** Alert that looks like the application's own dialogs, but doesn't depend on the rest of the application. */
export function PageAlert({
  theme,
  message,
  subtitle,
  buttons,
  cancelable,
  onDismiss,
  onHidden,
}: PageAlertProps) {
  const [isOpen, setOpen] = useState(true);
  // The caller already holds back the application's other dialogs, so this one has a dialog queue of its own
  // and waits for none.
  const [dialogQueue] = useState(() => new DialogQueue());
  const close = (then?: () => void) => {
    setOpen(false);
    setTimeout(onHidden, GONE_AFTER);
    then?.();
  };
  const main = buttons.find(({ style }) => style !== 'cancel') ?? buttons[0];
  const other = buttons.find((button) => button !== main);
  const toButtonProps = (button?: AlertButton) =>
    button && { text: button.text, onPress: () => close(button.onPress) };
  return (
    <ThemeProvider initialType={theme}>
      <DialogQueueContext value={dialogQueue}>
        <NorvelaModal
          type="TextOnly"
          show={isOpen}
          title={message}
          subtitle={subtitle}
          // If there is only one button, closing the dialog in another way counts as pressing that button.
          mustAnswer={!cancelable && other !== undefined}
          onClose={() => close(cancelable ? onDismiss : main?.onPress)}
          buttonProps={toButtonProps(main)}
          buttonSecondaryProps={toButtonProps(other)}
        />
      </DialogQueueContext>
    </ThemeProvider>
  );
}
