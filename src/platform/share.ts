import { File, Paths } from 'expo-file-system';
import { shareAsync } from 'expo-sharing';
import { Platform, Share, type ShareContent, type ShareOptions } from 'react-native';
import type { Sharing } from './share.types';

async function openShareSheet(content: ShareContent, options?: ShareOptions) {
  const { action } = await Share.share(content, options);
  return action === Share.dismissedAction ? 'dismissed' : 'shared';
}

export const shareText: Sharing['shareText'] = async (text, titles) => {
  // Android takes the subject from the content, iOS from the options.
  return openShareSheet({ message: text, title: titles?.subject }, titles);
};

export const shareFile: Sharing['shareFile'] = async (uri, name, mimeType, message) => {
  // The receiver sees the name of the file itself, so the file is copied to one with the right name.
  const namedFile = new File(Paths.cache, name);
  if (namedFile.uri !== uri) {
    if (namedFile.exists) namedFile.delete();
    await new File(uri).copy(namedFile);
  }
  // On Android a message can't be sent with a file, so it is shown as the title of the share sheet instead.
  if (message && Platform.OS === 'ios') return openShareSheet({ url: namedFile.uri, message });
  await shareAsync(namedFile.uri, { mimeType, dialogTitle: message });
  return 'shared';
};
