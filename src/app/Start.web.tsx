import { ThemeProvider } from '@zelto/norvela';
import { type ComponentType, useEffect, useState } from 'react';
import { getAccountLanguage } from '@/i18n/accountLanguage';
import { welcomeTexts } from '@/i18n/welcomeTexts';
import { deviceLocales } from '@/platform/locale';
import { OnboardingView } from '@/v3/modules/auth/components/OnboardingView';
import { version } from '../../package.json';
import { mayWelcome } from './startup/welcome';

/** The application itself, with everything that its first screen needs. */
async function loadApplication(): Promise<ComponentType> {
  const [{ AppRoot }, { started }, { watchVisitor }] = await Promise.all([
    import('./AppRoot'),
    import('./startup/start'),
    import('./startup/watchVisitor'),
  ]);
  await started;
  watchVisitor();
  return AppRoot;
}

let isPressing = false;
for (const event of ['pointerdown', 'pointerup', 'pointercancel']) {
  addEventListener(event, () => {
    isPressing = event === 'pointerdown';
  });
}

/** A screen that is replaced between press and release swallows the press. */
async function afterPress<Value>(value: Value): Promise<Value> {
  while (isPressing) await new Promise((resolve) => setTimeout(resolve, 16));
  return value;
}

/**
 * The browser has no splash picture. Whoever isn't known here sees the welcome while the application is still on
 * its way; its own first screen then takes the place of this one, and looks the same.
 */
export function Start() {
  const [Application, setApplication] = useState<ComponentType>();
  const [language] = useState(() => {
    const [locale] = deviceLocales();
    return getAccountLanguage(locale?.languageCode, locale?.countryCode);
  });

  useEffect(() => {
    loadApplication()
      .then(afterPress)
      .then((component) => setApplication(() => component));
  }, []);

  if (Application) return <Application />;
  if (!mayWelcome()) return null;
  const texts: Record<string, string> = welcomeTexts(language);
  return (
    <ThemeProvider>
      <OnboardingView
        t={(key) => texts[key] ?? ''}
        version={version}
        onPressLogin={() => openLater('Login')}
        onPressRegister={() => openLater('RegisterEmail')}
      />
    </ThemeProvider>
  );
}

/** Whoever presses before the application is there gets where he wanted to as soon as it is. */
async function openLater(route: 'Login' | 'RegisterEmail'): Promise<void> {
  const { navigationService, whenRegistered } = await import('./shared/navigation');
  await whenRegistered(route);
  navigationService.navigate(route);
}
