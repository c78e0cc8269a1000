import { nonEmptyText } from '../../http/fields.ts';
import { Refusal } from '../../http/refusal.ts';
import { route } from '../../http/router.ts';
import { createUpload, findUpload } from '../../world/uploads.ts';

/**
 * The application uploads the video of a second-factor reset directly to the storage host. These routes
 * prepare the upload and confirm it.
 */
export const uploads = {
  prefix: '/kyc',
  routes: [
    route({
      method: 'PUT',
      path: '/api/v2/validations/:id/link-photos/',
      needs: 'device',
      query: { token: nonEmptyText },
      body: { field_name: nonEmptyText },
      answer({ params, body, origin }, world) {
        const { key, fields } = createUpload(`${params.id}/${body.field_name}`, world);
        return { url: `${origin}/storage/uploads/${key}`, fields };
      },
    }),
    route({
      method: 'PUT',
      path: '/api/v2/validations/:id/confirm-link-photos/',
      needs: 'device',
      query: { token: nonEmptyText },
      body: { field_name: nonEmptyText },
      answer({ params, body, origin }, world) {
        const upload = findUpload(`${params.id}/${body.field_name}`, world);
        if (!upload?.content) throw new Refusal(400, 'Nothing has been uploaded.');
        return { [body.field_name]: `${origin}/kyc/videos/${upload.key}` };
      },
    }),
  ],
};
