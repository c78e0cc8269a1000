import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Share } from 'react-native';
import type { Sharing } from './share.types';

export const shareText: Sharing['shareText'] = async (text, titles) => {
  // Android takes the subject from the content, iOS from the options.
  const { action } = await Share.share({ message: text, title: titles?.subject }, titles);
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
};

export const shareFile: Sharing['shareFile'] = async (uri, name, mimeType) => {
  // Whoever receives it sees the file's own name.
  const named = new File(Paths.cache, name);
  if (named.uri !== uri) {
    if (named.exists) named.delete();
    await new File(uri).copy(named);
  }
  await shareAsync(named.uri, { mimeType });
  return 'shared';
};
