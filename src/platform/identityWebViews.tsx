import { Loader } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settings } from '@/settings';
import { WebPage } from './WebPage';

interface PageProps {
  /** Name of the page for screen readers. */
  title: string;
}

interface ProviderPageProps<Outcome extends string> extends PageProps {
  uri: string;
  outcomes: readonly Outcome[];
  onEnd: (outcome: Outcome) => void;
}

/** Page of an identity provider, which checks documents and faces and posts a message with the outcome. */
function ProviderPage<Outcome extends string>({ title, uri, outcomes, onEnd }: ProviderPageProps<Outcome>) {
  const [isLoading, setLoading] = useState(true);
  const handleMessage = (message: string) => {
    const outcome = outcomes.find((possibleOutcome) => possibleOutcome === message);
    if (outcome) onEnd(outcome);
  };
  return (
    <View style={styles.page}>
      <WebPage
        uri={uri}
        title={title}
        isPrivate
        onMessage={handleMessage}
        onLoaded={() => setLoading(false)}
      />
      {isLoading && <Loader />}
    </View>
  );
}

const veriffOutcomes = ['done', 'canceled', 'error'] as const;
const metaMapOutcomes = ['verificationSuccess', 'verificationCanceled'] as const;

interface VeriffWebViewProps extends PageProps {
  sessionUrl: string;
  onEnd: (status: (typeof veriffOutcomes)[number]) => void;
}

export const VeriffWebView = ({ title, sessionUrl, onEnd }: VeriffWebViewProps) => (
  <ProviderPage title={title} uri={sessionUrl} outcomes={veriffOutcomes} onEnd={onEnd} />
);

export interface MetaMapFlow {
  clientId: string;
  flowId: string;
  metadata: object;
}

interface MetaMapWebViewProps extends PageProps, MetaMapFlow {
  onEnd: (event: (typeof metaMapOutcomes)[number]) => void;
}

export function MetaMapWebView({ title, clientId, flowId, metadata, onEnd }: MetaMapWebViewProps) {
  const query = new URLSearchParams({ clientId, flowId, metadata: JSON.stringify(metadata) });
  const uri = `${settings.pages.metaMap}?${query}`;
  return <ProviderPage title={title} uri={uri} outcomes={metaMapOutcomes} onEnd={onEnd} />;
}

const styles = StyleSheet.create({ page: { flex: 1 } });
