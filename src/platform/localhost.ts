import { type TurboModule, TurboModuleRegistry } from 'react-native';

interface SourceCode extends TurboModule {
  getConstants(): { scriptURL?: string | null };
}

const script = TurboModuleRegistry.get<SourceCode>('SourceCode')?.getConstants().scriptURL;

/**
 * To a phone "localhost" is the phone itself. While developing, the sandbox runs where the script comes from; an
 * installed application has its script with it.
 */
export const localhost = script?.match(/^http:\/\/([^/:]+)/)?.[1] ?? 'localhost';
