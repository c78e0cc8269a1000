import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface SourceCode extends TurboModule {
  getConstants(): { scriptURL?: string | null };
}

const scriptUrl = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;

/**
 * Host of the sandbox. On a phone "localhost" is the phone itself, so during development this is the computer
 * that serves the script. An installed application contains its script and uses "localhost".
 */
export const localhost = scriptUrl?.match(/^http:\/\/([^/:]+)/)?.[1] ?? 'localhost';
