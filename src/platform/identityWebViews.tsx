import { Loader } from '@zelto/norvela';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { settings } from '@/settings';
import { WebPage } from './WebPage';

interface KitProps {
  /** Name of the page for screen readers. */
  title: string;
}

interface ProviderPageProps<End extends string> extends KitProps {
  uri: string;
  ends: readonly End[];
  onEnd: (end: End) => void;
}

/** Page of an identity provider, which checks documents and faces and posts a message with the outcome. */
function ProviderPage<End extends string>({ title, uri, ends, onEnd }: ProviderPageProps<End>) {
  const [isLoading, setLoading] = useState(true);
  const handleMessage = (message: string) => {
    const end = ends.find((one) => one === message);
    if (end) onEnd(end);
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

const veriffEnds = ['done', 'canceled', 'error'] as const;
const metaMapEnds = ['verificationSuccess', 'verificationCanceled'] as const;

interface VeriffKitProps extends KitProps {
  sessionUrl: string;
  onEnd: (status: (typeof veriffEnds)[number]) => void;
}

export const VeriffWebView = ({ title, sessionUrl, onEnd }: VeriffKitProps) => (
  <ProviderPage title={title} uri={sessionUrl} ends={veriffEnds} onEnd={onEnd} />
);

export interface MetaMapFlow {
  clientId: string;
  flowId: string;
  metadata: object;
}

interface MetaMapKitProps extends KitProps, MetaMapFlow {
  onEnd: (event: (typeof metaMapEnds)[number]) => void;
}

export function MetaMapWebView({ title, clientId, flowId, metadata, onEnd }: MetaMapKitProps) {
  const query = new URLSearchParams({ clientId, flowId, metadata: JSON.stringify(metadata) });
  return (
    <ProviderPage title={title} uri={`${settings.pages.metaMap}?${query}`} ends={metaMapEnds} onEnd={onEnd} />
  );
}

const styles = StyleSheet.create({ page: { flex: 1 } });
