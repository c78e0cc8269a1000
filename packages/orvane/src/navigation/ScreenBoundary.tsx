import { NorvelaButton } from '@zelto/norvela';
import { Component, type ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { host } from '../host';
import { Layout } from './Layout';
import { walletNavigation } from './walletNavigation';

interface ScreenBoundaryProps {
  children: ReactNode;
  /** For screens that lie over the home. */
  hasWayHome?: boolean;
}

/** A screen that fails to draw takes no other one with it: it can be tried again, and left. */
export class ScreenBoundary extends Component<ScreenBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(error: unknown) {
    host.report(`A screen failed: ${error instanceof Error ? error.name : typeof error}`, 'wallet render');
  }

  override render() {
    const { children, hasWayHome = false } = this.props;
    if (!this.state.hasFailed) return children;
    return (
      <Layout footer={hasWayHome && <WayHome />}>
        <host.Unloaded onRetry={() => this.setState({ hasFailed: false })} />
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
