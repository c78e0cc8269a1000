import type { Part } from '../../http/multipart.ts';
import { Refusal, Reply } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { findUploadByKey } from '../../world/uploads.ts';

/** Accepts a file only if the form has exactly the fields that were signed for it, in the same order. */
export const storage = {
  prefix: '/storage',
  routes: [
    route({
      method: 'POST',
      path: '/uploads/:key',
      needs: 'nothing',
      reads: 'form',
      answer({ params, parts }, world) {
        const upload = findUploadByKey(params.key, world);
        const file = parts.at(-1);
        const fields = parts.slice(0, -1).map(({ name, content }) => [name, content.toString('utf8')]);
        const signedFields = [...Object.entries(upload?.fields ?? {}), ['Content-Type', file?.contentType]];
        const hasSignedFields = JSON.stringify(fields) === JSON.stringify(signedFields);
        if (!upload || !isFile(file) || !hasSignedFields) throw new Refusal(403, 'Access denied.');
        upload.content = file.content;
        return new Reply(204);
      },
    }),
  ],
};

function isFile(part: Part | undefined): part is Part {
  return part?.name === 'file' && part.filename !== undefined && part.content.length > 0;
}
