import { DialogQueue, DialogQueueContext, NorvelaModal, ThemeProvider } from '@zelto/norvela';
import { useState } from 'react';
import type { AlertButton, NativeAlert } from './alert.types';

const FADE_OUT_MS = 500;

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

  const primaryButton = buttons.find(({ style }) => style !== 'cancel') ?? buttons[0];
  const secondaryButton = buttons.find((button) => button !== primaryButton);

  const close = (onClosed?: () => void) => {
    setOpen(false);
    setTimeout(onHidden, FADE_OUT_MS);
    onClosed?.();
  };
  const getButtonProps = (button?: AlertButton) =>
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
          mustAnswer={!cancelable && secondaryButton !== undefined}
          onClose={() => close(cancelable ? onDismiss : primaryButton?.onPress)}
          buttonProps={getButtonProps(primaryButton)}
          buttonSecondaryProps={getButtonProps(secondaryButton)}
        />
      </DialogQueueContext>
    </ThemeProvider>
  );
}
