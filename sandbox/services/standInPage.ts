interface StandInPage {
  heading: string;
  explanation: string;
  theme?: string;
  /** URL to which the page posts when the customer has finished. */
  finishUrl: string;
  buttons: { text: string; message: string; isFinish?: boolean }[];
}

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Returns the HTML of a page that replaces an external site in the application's web view. Each button sends
 * one message to the application.
 */
export function createStandInPage({ heading, explanation, theme, finishUrl, buttons }: StandInPage): string {
  const buttonsHtml = buttons
    .map(
      ({ text, message, isFinish }) =>
        `<button data-message="${escapeHtml(message)}"${isFinish ? ' data-finishes' : ''}>${escapeHtml(text)}</button>`,
    )
    .join('');
  // Without "<", the URL can't close the script tag.
  const finishUrlLiteral = JSON.stringify(finishUrl).replace(/</g, '\\u003c');
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(heading)}</title>
<style>
  body { font: 17px/1.5 sans-serif; max-width: 22em; margin: 16vh auto; padding: 0 24px; color: #1d1a2b; background: #fff }
  body.dark { color: #f2f0fa; background: #17151f }
  button { display: block; width: 100%; min-height: 48px; margin: 12px 0; font: inherit; border: 1px solid #6b4bd8; border-radius: 24px; color: inherit; background: none }
  button[data-finishes] { color: #fff; background: #6b4bd8 }
</style>
<body class="${theme === 'dark' ? 'dark' : ''}"><h1>${escapeHtml(heading)}</h1><p>${escapeHtml(explanation)}</p>${buttonsHtml}
<script>
  const sendToApplication = (message) => window.ReactNativeWebView
    ? window.ReactNativeWebView.postMessage(message)
    : window.parent.postMessage(message, '*');
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    if ('finishes' in button.dataset) await fetch(${finishUrlLiteral}, { method: 'POST' });
    sendToApplication(button.dataset.message);
  };
</script></body></html>`;
}
