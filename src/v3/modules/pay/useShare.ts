import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readSessionId } from '@/api/request/sessionHeaders';
import { showToast } from '@/app/shared/toast';
import { download } from '@/platform/download';
import { shareFile } from '@/platform/share';

interface RemoteFile {
  url: string | Promise<string | null | undefined>;
  /** What others see as its name. */
  name: string;
  /** The second half of its media type. */
  type: string;
}

/** Shares a document that still lies on a server. A failure is told here. */
export function useShare() {
  const { t } = useTranslation();
  const [downloadingFile, setDownloading] = useState(false);

  async function shareRemoteFile({ name, type, ...file }: RemoteFile): Promise<void> {
    setDownloading(true);
    try {
      const url = await file.url;
      // A browser would take its own page for the document.
      if (!url) throw new Error('There is no document yet');
      const headers = { 'cache-control': 'no-cache', 'x-session-id': await readSessionId() };
      const copy = await download(url, name, headers);
      if ((await shareFile(copy, name, `application/${type}`)) === 'saved') showToast(t('receipt_saved'));
    } catch {
      showToast(t('share_file_error_message'));
    }
    setDownloading(false);
  }
  return { shareRemoteFile, downloadingFile };
}
