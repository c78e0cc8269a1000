import { retryWithBackoff, ThemeProvider, useTheme } from '@zelto/norvela';
import { type ComponentType, useEffect, useState } from 'react';
import { flushSync } from 'react-dom';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { getAccountLanguage } from '@/i18n/accountLanguage';
import { getWelcomeTexts } from '@/i18n/welcomeTexts';
import { getDeviceLocales } from '@/platform/locale';
import { OnboardingView } from '@/v3/modules/auth/components/OnboardingView';
import { version } from '../../package.json';
import './startup/accountChannel';
import { canShowWelcome } from './startup/welcome';

type Route = 'Onboarding' | 'Login' | 'RegisterEmail';

/**
 * Loads the application with everything that its first screen needs. If the start fails, the application shows
 * an error page.
 */
async function loadApplication(): Promise<{ AppRoot: ComponentType; hasStarted: boolean }> {
  const [{ AppRoot }, { started }, { watchVisitor }, { notifyOtherTabs }, { watchPageLanguage }] =
    await retryWithBackoff(() =>
      Promise.all([
        import('./AppRoot'),
        import('./startup/start'),
        import('./startup/watchVisitor'),
        import('./startup/notifyOtherTabs'),
        import('./startup/watchPageLanguage'),
      ]),
    );
  const hasStarted = await started.then(
    () => true,
    () => false,
  );
  watchVisitor();
  notifyOtherTabs();
  watchPageLanguage();
  return { AppRoot, hasStarted };
}

async function waitForScreen(route: Route) {
  const { navigationService, waitForRoute } = await retryWithBackoff(() => import('./shared/navigation'));
  await waitForRoute(route);
  return navigationService;
}

let isPressing = false;
for (const event of ['pointerdown', 'pointerup', 'pointercancel']) {
  addEventListener(event, () => {
    isPressing = event === 'pointerdown';
  });
}

/**
 * A browser has no splash screen. New visitors see the welcome screen instead while the application is
 * loading. It covers the application's own first screen, which looks the same, until that is ready.
 */
export function Start() {
  const [Application, setApplication] = useState<ComponentType>();
  const [isWelcoming, setIsWelcoming] = useState(canShowWelcome);

  useEffect(() => {
    const showApplication = async () => {
      const { AppRoot, hasStarted } = await loadApplication();
      setApplication(() => AppRoot);
      if (hasStarted) await waitForScreen('Onboarding');
      // Waits until the pointer is released: a press is lost if its button is removed before that.
      while (isPressing) await new Promise((resolve) => setTimeout(resolve, 16));
      flushSync(() => setIsWelcoming(false));
    };
    showApplication();
  }, []);

  return (
    <>
      {Application && <Application />}
      {isWelcoming && <Welcome />}
    </>
  );
}

function Welcome() {
  const [locale] = getDeviceLocales();
  const texts: Record<string, string> = getWelcomeTexts(
    getAccountLanguage(locale?.languageCode, locale?.countryCode),
  );
  const [isOpening, setIsOpening] = useState(false);
  /** If a button is pressed before the application has loaded, its screen opens afterwards. */
  const openWhenLoaded = async (route: Route) => {
    setIsOpening(true);
    const navigationService = await waitForScreen(route);
    navigationService.navigate(route);
  };

  return (
    <View style={StyleSheet.absoluteFill} testID="welcome">
      <ThemeProvider>
        <OnboardingView
          t={(key) => texts[key] ?? ''}
          version={version}
          onPressLogin={() => openWhenLoaded('Login')}
          onPressRegister={() => openWhenLoaded('RegisterEmail')}
        >
          {isOpening && <OpeningIndicator />}
        </OnboardingView>
      </ThemeProvider>
    </View>
  );
}

function OpeningIndicator() {
  const { theme } = useTheme();
  return <ActivityIndicator color={theme.stroke.primary} />;
}
