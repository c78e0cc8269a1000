import { openBrowserAsync } from 'expo-web-browser';
import { settings } from '@/settings';
import type { ShowSurvey, SurveyResponse } from './survey.types';

const { surveyUrl, surveyClientId, surveyAccountToken } = settings.services;

export const showSurvey: ShowSurvey = async (survey) => {
  if (!surveyUrl) {
    console.info('Surveys are off: no address is set.');
    return;
  }
  const response = await fetch(surveyUrl, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json' },
    body: JSON.stringify({ clientId: surveyClientId, accountToken: surveyAccountToken, ...survey }),
  });
  const { page }: SurveyResponse = await response.json();
  if (page) await openBrowserAsync(page);
};
