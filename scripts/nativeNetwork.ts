import type { ExpoConfig } from 'expo/config';
import { withXcodeProject } from 'expo/config-plugins';

const PHASE = 'Keep releases from unencrypted local addresses';
const INFO = '$TARGET_BUILD_DIR/$INFOPLIST_PATH';
const FORBID = `/usr/libexec/PlistBuddy -c 'Set :NSAppTransportSecurity:NSAllowsLocalNetworking false' "${INFO}"`;

/**
 * While developing, scripts and the sandbox's answers come unencrypted from a machine nearby. Android's project allows
 * that to the development build alone, the one for iOS to releases too.
 */
export const withEncryption = (config: ExpoConfig): ExpoConfig =>
  withXcodeProject(config, (ios) => {
    const project = ios.modResults;
    if (!project.pbxItemByComment(PHASE, 'PBXShellScriptBuildPhase')) {
      project.addBuildPhase([], 'PBXShellScriptBuildPhase', PHASE, project.getFirstTarget().uuid, {
        shellPath: '/bin/sh',
        shellScript: `[ "$CONFIGURATION" = Debug ] || ${FORBID}`,
        inputPaths: ['"$(TARGET_BUILD_DIR)/$(INFOPLIST_PATH)"'],
      });
    }
    return ios;
  });
