import { useEffect, useEffectEvent } from 'react';
import { setupProvider } from '@/api/actions/validationActions';
import { findFirstOpenStep } from '../../services/resume';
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
  const openProviderSteps = useEffectEvent(async () => {
    const { id = '', process } = validation.data ?? {};
    const savedProvider = { provider: process?.provider_name, redirect_url: process?.provider_url };
    const isSetUp =
      isProviderKYCStarter(savedProvider.provider) &&
      savedProvider.provider !== 'ANY' &&
      savedProvider.redirect_url;
    setLoading(true);
    const selectedProvider = isSetUp ? savedProvider : await dispatch(setupProvider(id));
    setLoading(false);
    const providerName = resolveProvider(selectedProvider?.provider);
    // The application has no screen for Jumio's check.
    if (!selectedProvider || providerName === 'JUMIO') return onExitJumio();

    setProvider({ providerName, providerToken: selectedProvider.redirect_url });
    const providerSteps = ProviderScreens[providerName]?.screens ?? [];
    const newSteps = [...steps.slice(0, actualStep), ...providerSteps, ...steps.slice(actualStep + 1)];
    setSteps(newSteps);
    // Skips photos that have been taken already.
    setActualStep(findFirstOpenStep(newSteps, validation, actualStep));
  });
  useEffect(() => {
    openProviderSteps();
  }, []);
  return null;
}
