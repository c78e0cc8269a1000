import { useEffect, useEffectEvent } from 'react';
import { setupProvider } from '@/api/actions/validationActions';
import { firstOpenStep } from '../../services/resume';
import { isProviderKYCStarter, ProviderScreens, resolveProvider } from '../../services/schemas';
import type { StepProps } from '../../services/wizardTypes';

/**
 * Step that renders nothing: it finds out which provider checks the documents, and replaces itself with that
 * provider's steps.
 */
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
    const storedProvider = { provider: process?.provider_name, redirect_url: process?.provider_url };
    const isSetUp =
      isProviderKYCStarter(storedProvider.provider) &&
      storedProvider.provider !== 'ANY' &&
      storedProvider.redirect_url;
    setLoading(true);
    const selected = isSetUp ? storedProvider : await dispatch(setupProvider(id));
    setLoading(false);
    const providerName = resolveProvider(selected?.provider);
    const screens = ProviderScreens[providerName]?.screens ?? [];
    if (!selected || providerName === 'JUMIO') return onExitJumio();

    setProvider({ providerName, providerToken: selected.redirect_url });
    const next = [...steps.slice(0, actualStep), ...screens, ...steps.slice(actualStep + 1)];
    setSteps(next);
    // Skips photos that have been taken already.
    setActualStep(firstOpenStep(next, validation, actualStep));
  });
  useEffect(() => {
    decide();
  }, []);
  return null;
}
