import { join } from 'node:path';
import type { ExpoConfig } from 'expo/config';
import { IOSConfig, withDangerousMod, withXcodeProject } from 'expo/config-plugins';
import { writeLicences } from './licences.ts';

/** Adds `licences.txt` to the files that Android and iOS install with the application. */
export const withLicences = (config: ExpoConfig): ExpoConfig =>
  withXcodeProject(
    withDangerousMod(config, [
      'android',
      (android) => {
        writeLicences(join(android.modRequest.platformProjectRoot, 'app/src/main/assets'));
        return android;
      },
    ]),
    (ios) => {
      const { platformProjectRoot, projectName: groupName = '' } = ios.modRequest;
      writeLicences(join(platformProjectRoot, groupName));
      IOSConfig.XcodeUtils.addResourceFileToGroup({
        filepath: `${groupName}/licences.txt`,
        groupName,
        isBuildFile: true,
        project: ios.modResults,
      });
      return ios;
    },
  );
