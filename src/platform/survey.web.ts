import { settings } from '@/settings';
import type { ShowSurvey, SurveyResponse } from './survey.types';

/** Shows the sandbox's survey in a dialog, because a browser opens new windows only after a click. */
export const showSurvey: ShowSurvey = async (survey) => {
  const response = await fetch(`${settings.sandbox}/survey/`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify(survey),
  });
  const { page }: SurveyResponse = await response.json();
  if (!page) return;

  const dialog = document.createElement('dialog');
  dialog.style.cssText = 'border: 0; border-radius: 16px; padding: 0; width: min(360px, 90vw); height: 300px';
  const frame = Object.assign(document.createElement('iframe'), { src: page, title: survey.productName });
  frame.style.cssText = 'border: 0; width: 100%; height: 100%';
  dialog.append(frame);
  // A click beside the survey closes the dialog.
  dialog.onclick = () => dialog.close();
  dialog.onclose = () => dialog.remove();
  document.body.append(dialog);
  dialog.showModal();
};
