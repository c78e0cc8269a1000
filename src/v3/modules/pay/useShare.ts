import { useState } from 'react';
import { useTranslation } from 'react-i18next';
import { readSessionId } from '@/api/request/sessionHeaders';
import { showToast } from '@/app/shared/toast';
import { download } from '@/platform/download';
import { shareFile } from '@/platform/share';

interface RemoteFile {
  url: string | Promise<string | null | undefined>;
  /** File name that the recipient sees. */
  name: string;
  /** Media subtype, such as "pdf". */
  type: string;
}

/** Downloads a document and opens the share sheet with it. A toast says if that fails. */
export function useShare() {
  const { t } = useTranslation();
  const [downloadingFile, setDownloading] = useState(false);

  async function shareRemoteFile(file: RemoteFile): Promise<void> {
    setDownloading(true);
    try {
      const url = await file.url;
      // Without a URL, a browser would download the current page instead of the document.
      if (!url) throw new Error('There is no document yet');
      const headers = { 'cache-control': 'no-cache', 'x-session-id': await readSessionId() };
      const localFile = await download(url, file.name, headers);
      const outcome = await shareFile(localFile, file.name, `application/${file.type}`);
      if (outcome === 'saved') showToast(t('receipt_saved'));
    } catch {
      showToast(t('share_file_error_message'));
    }
    setDownloading(false);
  }

  return { shareRemoteFile, downloadingFile };
}
