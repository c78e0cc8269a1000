import { Loader, type NextPage } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';
import { LoadError } from './LoadError';

/**
 * Footer of a list that is loaded page by page. If a page fails to load, it says so, because the list would
 * otherwise look complete.
 */
export function PagedListFooter({ page }: { page: NextPage }) {
  if (page.isError && !page.isLoading) return <LoadError onRetry={page.load} />;
  return <View style={styles.end}>{page.isLoading && <Loader width={60} height={60} />}</View>;
}

const styles = StyleSheet.create({ end: { minHeight: 72, alignItems: 'center', justifyContent: 'center' } });
