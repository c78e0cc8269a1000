import type { ExpoConfig } from 'expo/config';
import { withAppDelegate, withMainApplication, withXcodeProject } from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

const PHASE = 'Keep releases from unencrypted local addresses';
const INFO = '$TARGET_BUILD_DIR/$INFOPLIST_PATH';
const FORBID = `/usr/libexec/PlistBuddy -c 'Set :NSAppTransportSecurity:NSAllowsLocalNetworking false' "${INFO}"`;

/**
 * Forbids unencrypted local requests in releases for iOS. During development, the script and the sandbox's
 * responses come unencrypted from a machine nearby. Android's project allows that only in the development
 * build, the one for iOS in releases too.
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

const PROVIDER = 'com.facebook.react.modules.network.OkHttpClientProvider';
const CLIENT = `${PROVIDER}.setOkHttpClientFactory {
      ${PROVIDER}.createClientBuilder()
        .connectTimeout(10, java.util.concurrent.TimeUnit.SECONDS)
        .readTimeout(55, java.util.concurrent.TimeUnit.SECONDS)
        .addInterceptor { chain ->
          val request = chain.request()
          val sentOnce = request.body?.let { body ->
            object : okhttp3.RequestBody() {
              override fun contentType() = body.contentType()
              override fun contentLength() = body.contentLength()
              override fun writeTo(sink: okio.BufferedSink) = body.writeTo(sink)
              override fun isOneShot() = true
            }
          }
          chain.proceed(request.newBuilder().method(request.method, sentOnce).build())
        }.build()
    }`;

/**
 * Changes what Android's network client does by default:
 * - It sends a request again when the connection breaks before the response, for example when the phone
 *   changes networks. A payment would be made twice, so requests with a body are marked as ones that can be
 *   sent only once.
 * - It waits without a limit for the first address of a host, though perhaps only the next one responds, and
 *   for a connection that the network has dropped. Its limits must be shorter than the application's own,
 *   which is a minute.
 * - It stores responses unencrypted on the disk. Created without a context, it has no cache.
 */
export const withNetworkClient = withLine(withMainApplication, 'loadReactNative(this)', CLIENT);

/**
 * Keeps iOS from storing responses on the disk unencrypted, with balances and card numbers. Most images have
 * caches of their own.
 */
export const withoutCache = withLine(
  withAppDelegate,
  'let delegate = ReactNativeDelegate()',
  'URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)',
);
