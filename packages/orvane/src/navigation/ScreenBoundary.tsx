import { NorvelaButton, ScriptLoadError } from '@zelto/norvela';
import { Component, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import { Layout } from './Layout';
import { walletNavigation } from './walletNavigation';

interface ScreenBoundaryProps {
  children: ReactNode;
  /** For screens above the wallet's home screen: adds a button that leads back there. */
  hasWayHome?: boolean;
}

interface State {
  hasFailed: boolean;
  /** The screen's script couldn't be loaded. */
  isMissing?: boolean;
}

/**
 * Error boundary around one screen. If the screen fails to render, the others stay usable, and it can be
 * retried or left.
 */
export class ScreenBoundary extends Component<ScreenBoundaryProps, State> {
  override state: State = { hasFailed: false };

  static getDerivedStateFromError(error: unknown) {
    return { hasFailed: true, isMissing: error instanceof ScriptLoadError };
  }

  override componentDidCatch(error: unknown) {
    host.report(`A screen failed: ${error instanceof Error ? error.name : typeof error}`, 'wallet render');
  }

  override render() {
    const { children, hasWayHome = false } = this.props;
    const { hasFailed, isMissing } = this.state;
    if (!hasFailed) return children;
    const retry = async () => {
      if (isMissing) await host.restartIfOutdated();
      this.setState({ hasFailed: false });
    };
    return (
      <Layout footer={hasWayHome && <WayHome />}>
        <host.LoadError isOffline={isMissing} onRetry={retry} />
      </Layout>
    );
  }
}

function WayHome() {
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
