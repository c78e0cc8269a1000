interface StandInPage {
  heading: string;
  explanation: string;
  theme?: string;
  /** URL to which the page posts when the customer has finished. */
  finish: string;
  buttons: { text: string; message: string; finishes?: boolean }[];
}

const escapeHtml = (text: string) => text.replace(/[&<>"']/g, (character) => `&#${character.charCodeAt(0)};`);

/**
 * Returns the HTML of a page that replaces an external site in the application's web view. Each button sends
 * one message to the application.
 */
export function standInPage({ heading, explanation, theme, finish, buttons }: StandInPage): string {
  const rows = buttons
    .map(
      ({ text, message, finishes }) =>
        `<button data-message="${escapeHtml(message)}"${finishes ? ' data-finishes' : ''}>${escapeHtml(text)}</button>`,
    )
    .join('');
  return `<!doctype html><html lang="en"><meta charset="utf-8"><meta name="viewport" content="width=device-width">
<title>${escapeHtml(heading)}</title>
<style>
  body { font: 17px/1.5 sans-serif; max-width: 22em; margin: 16vh auto; padding: 0 24px; color: #1d1a2b; background: #fff }
  body.dark { color: #f2f0fa; background: #17151f }
  button { display: block; width: 100%; min-height: 48px; margin: 12px 0; font: inherit; border: 1px solid #6b4bd8; border-radius: 24px; color: inherit; background: none }
  button[data-finishes] { color: #fff; background: #6b4bd8 }
</style>
<body class="${theme === 'dark' ? 'dark' : ''}"><h1>${escapeHtml(heading)}</h1><p>${escapeHtml(explanation)}</p>${rows}
<script>
  const tell = (message) => window.ReactNativeWebView
    ? window.ReactNativeWebView.postMessage(message)
    : window.parent.postMessage(message, '*');
  for (const button of document.querySelectorAll('button')) button.onclick = async () => {
    if ('finishes' in button.dataset) await fetch(${JSON.stringify(finish).replace(/</g, '\\u003c')}, { method: 'POST' });
    tell(button.dataset.message);
  };
</script></body></html>`;
}
