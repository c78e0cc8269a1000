import { Loader } from '@zelto/norvela';
import { StyleSheet, View } from 'react-native';

/** At the end of a list while more of it is on its way. */
export function NextPageLoader() {
  return (
    <View style={styles.footer}>
      <Loader width={60} height={60} />
    </View>
  );
}

const styles = StyleSheet.create({ footer: { height: 72 } });
