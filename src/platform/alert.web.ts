import type { NativeAlert } from './alert.types';

const STYLE = `
  dialog.native-alert { border: 0; border-radius: 16px; padding: 24px; width: min(300px, 80vw); text-align: center;
    font-family: Lato-Regular, Lato, system-ui, sans-serif; box-shadow: 0 16px 48px #0005; color-scheme: light dark;
    background: Canvas; color: CanvasText; }
  dialog.native-alert::backdrop { background: #0008; }
  dialog.native-alert h1 { font: 17px/24px Lato-Bold, Lato, system-ui, sans-serif; margin: 0 0 8px; }
  dialog.native-alert p { font-size: 15px; line-height: 22px; margin: 0 0 8px; }
  dialog.native-alert div { display: flex; gap: 8px; margin-top: 16px; }
  dialog.native-alert button { flex: 1; min-height: 44px; border: 0; border-radius: 22px;
    font: 15px Lato-Bold, Lato, system-ui, sans-serif; cursor: pointer; color: inherit;
    background: color-mix(in srgb, CanvasText 10%, Canvas); }
`;

/** The browser has no alert with named buttons, so a modal dialog of the page stands in. */
export function showNativeAlert({ message, subtitle, buttons, cancelable, onDismiss }: NativeAlert): void {
  const dialog = document.createElement('dialog');
  dialog.className = 'native-alert';
  dialog.setAttribute('role', 'alertdialog');
  const title = Object.assign(document.createElement('h1'), { textContent: message });
  const actions = document.createElement('div');
  for (const { text, onPress } of buttons) {
    const button = Object.assign(document.createElement('button'), { textContent: text });
    button.onclick = () => {
      dialog.close('answered');
      onPress?.();
    };
    actions.append(button);
  }
  dialog.append(Object.assign(document.createElement('style'), { textContent: STYLE }), title);
  if (subtitle) dialog.append(Object.assign(document.createElement('p'), { textContent: subtitle }));
  dialog.append(actions);
  // Browsers let a second Escape pass, whatever the page answers to the question that the first one asks.
  dialog.onkeydown = (event) => {
    if (!cancelable && event.key === 'Escape') event.preventDefault();
  };
  dialog.onclose = () => {
    dialog.remove();
    if (!dialog.returnValue) onDismiss?.();
  };
  document.body.append(dialog);
  dialog.showModal();
}

export const alertsBlock = true;
