import { ModalCbuUpdate } from '@/components/bank/ModalCbuUpdate';
import { ModalCbuUpdateWithConfirmation } from '@/components/bank/ModalCbuUpdateWithConfirmation';
import { Layout } from '@/components/Layout';
import { QuessaRow } from '@/components/QuessaRow';
import { PullToRefresh } from '@/components/refresh/PullToRefresh';
import { ActionBar } from '../components/ActionBar';
import { HomeWalletScreen } from '../components/HomeWalletScreen';
import { MaintenanceModal } from '../components/MaintenanceModal';
import { ModalCVU } from '../components/ModalCVU';
import { useDashboard } from './useDashboard';
import { useHome } from './useHome';

/** The home screen, with its widgets and the dialogs that open over it. */
export default function Dashboard() {
  useDashboard();
  const { refreshing, refresh, layout } = useHome();
  return (
    <>
      <Layout
        showBack={false}
        noPadding
        scrollBounces
        scrollRefreshControl={<PullToRefresh refreshing={refreshing} onRefresh={refresh} />}
      >
        <ActionBar />
        <HomeWalletScreen
          refreshData={refreshing}
          header={<QuessaRow />}
          layoutState={layout.state}
          onRetry={layout.load}
        />
      </Layout>
      <ModalCbuUpdate />
      <ModalCbuUpdateWithConfirmation />
      <ModalCVU />
      <MaintenanceModal />
    </>
  );
}
