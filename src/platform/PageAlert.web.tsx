import { NorvelaModal, Stage, StageContext, ThemeProvider } from '@zelto/norvela';
import { useState } from 'react';
import type { AlertButton, NativeAlert } from './alert.types';

/** Until it has faded. */
const GONE_AFTER = 500;

interface PageAlertProps extends NativeAlert {
  theme: string;
  onGone: () => void;
}

/** An alert that looks like the application's own dialogs, and needs nothing else of it. */
export function PageAlert({
  theme,
  message,
  subtitle,
  buttons,
  cancelable,
  onDismiss,
  onGone,
}: PageAlertProps) {
  const [isOpen, setOpen] = useState(true);
  // Whoever opens it has made room for it: it waits for no other dialog.
  const [stage] = useState(() => new Stage());
  const close = (then?: () => void) => {
    setOpen(false);
    setTimeout(onGone, GONE_AFTER);
    then?.();
  };
  const main = buttons.find(({ style }) => style !== 'cancel') ?? buttons[0];
  const other = buttons.find((button) => button !== main);
  const look = (button?: AlertButton) =>
    button && { text: button.text, onPress: () => close(button.onPress) };
  return (
    <ThemeProvider initialType={theme}>
      <StageContext value={stage}>
        <NorvelaModal
          type="TextOnly"
          show={isOpen}
          title={message}
          subtitle={subtitle}
          // Whoever closes it gives the only answer that there is.
          mustAnswer={!cancelable && other !== undefined}
          onClose={() => close(cancelable ? onDismiss : main?.onPress)}
          buttonProps={look(main)}
          buttonSecondaryProps={look(other)}
        />
      </StageContext>
    </ThemeProvider>
  );
}
