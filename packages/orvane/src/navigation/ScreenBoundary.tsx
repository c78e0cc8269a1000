import { NorvelaButton, ScriptLoadError } from '@zelto/norvela';
import { Component, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import { Layout } from './Layout';
import { walletNavigation } from './walletNavigation';

interface ScreenBoundaryProps {
  children: ReactNode;
  /** For screens above the wallet's first one: adds a button that leads back there. */
  showHomeButton?: boolean;
}

interface ScreenBoundaryState {
  hasError: boolean;
  /** The screen's script couldn't be loaded. */
  isScriptMissing?: boolean;
}

/**
 * Error boundary around one screen. If the screen fails to render, the others stay usable, and it can be
 * retried or left.
 */
export class ScreenBoundary extends Component<ScreenBoundaryProps, ScreenBoundaryState> {
  override state: ScreenBoundaryState = { hasError: false };

  static getDerivedStateFromError(error: unknown) {
    return { hasError: true, isScriptMissing: error instanceof ScriptLoadError };
  }

  override componentDidCatch(error: unknown) {
    host.report(`A screen failed: ${error instanceof Error ? error.name : typeof error}`, 'wallet render');
  }

  override render() {
    const { children, showHomeButton = false } = this.props;
    const { hasError, isScriptMissing } = this.state;
    if (!hasError) return children;

    return (
      <Layout footer={showHomeButton && <HomeButton />}>
        <host.LoadError isOffline={isScriptMissing} onRetry={() => this.setState({ hasError: false })} />
      </Layout>
    );
  }
}

function HomeButton() {
  const { t } = useTranslation();
  return (
    <NorvelaButton
      testID="broken-screen-go-home"
      buttonType="TERTIARY"
      buttonSize="LARGE"
      text={t('orvane_mobile_go_back')}
      onPress={walletNavigation.goHome}
    />
  );
}
