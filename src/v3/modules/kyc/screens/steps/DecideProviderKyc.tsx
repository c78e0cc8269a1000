import { useEffect, useEffectEvent } from 'react';
import { setupProvider } from '@/api/actions/validationActions';
import { firstOpenStep } from '../../services/resume';
import { isProviderKYCStarter, ProviderScreens, resolveProvider } from '../../services/schemas';
import type { StepProps } from '../../services/wizardTypes';

/** Draws nothing: learns who looks at the documents, and gives its place to their steps. */
export function DecideProviderKyc({
  validation,
  dispatch,
  actualStep,
  steps,
  setSteps,
  setActualStep,
  setLoading,
  setProvider,
  onExitJumio,
}: StepProps) {
  const decide = useEffectEvent(async () => {
    const { id = '', process } = validation.data ?? {};
    const known = { provider: process?.provider_name, redirect_url: process?.provider_url };
    const isSetUp = isProviderKYCStarter(known.provider) && known.provider !== 'ANY' && known.redirect_url;
    setLoading(true);
    const chosen = isSetUp ? known : await dispatch(setupProvider(id));
    setLoading(false);
    const providerName = resolveProvider(chosen?.provider);
    const screens = ProviderScreens[providerName]?.screens ?? [];
    if (!chosen || providerName === 'JUMIO') return onExitJumio();

    setProvider({ providerName, providerToken: chosen.redirect_url });
    const next = [...steps.slice(0, actualStep), ...screens, ...steps.slice(actualStep + 1)];
    setSteps(next);
    // Photos that are there already aren't taken again.
    setActualStep(firstOpenStep(next, validation, actualStep));
  });
  useEffect(() => {
    decide();
  }, []);
  return null;
}
