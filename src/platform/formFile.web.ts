import type { AppendFile } from './formFile.types';

export const appendFile: AppendFile = async (form, field, { uri, name, type }) => {
  const response = await fetch(uri);
  const content = await response.blob();
  form.append(field, new File([content], name, { type }));
};
