import { appendFile } from './formFile';

jest.mock('expo-file-system', () => ({
  File: function File(uri: string) {
    return { bytes: async () => new TextEncoder().encode(`content of ${uri}`) };
  },
}));

test("sends the file's name, type and content in a phone's form data", async () => {
  const PhoneFormData: typeof FormData = jest.requireActual(
    'react-native/Libraries/Network/FormData',
  ).default;
  jest.requireActual('expo/src/winter/FormData').installFormDataPatch(PhoneFormData);
  const { convertFormDataAsync } = jest.requireActual('expo/src/winter/fetch/convertFormData');

  const form = new PhoneFormData();
  form.append('key', 'value');
  await appendFile(form, 'file', { uri: 'file:///a.mp4', name: 'video.mp4', type: 'video/mp4' });
  const { body } = await convertFormDataAsync(form, 'border');
  expect(new TextDecoder().decode(body).split('\r\n')).toEqual([
    '--border',
    'content-disposition: form-data; name="key"',
    '',
    'value',
    '--border',
    'content-disposition: form-data; name="file"; filename="video.mp4"',
    'content-type: video/mp4',
    '',
    'content of file:///a.mp4',
    '--border--',
    '',
  ]);
});
