import type { ExpoConfig } from 'expo/config';
import { withAppDelegate, withMainApplication, withXcodeProject } from 'expo/config-plugins';
import { withLine } from './addAbove.ts';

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
 * Left to itself, Android's network client
 * - sends a request again when its connection breaks before the answer, as in a change of networks, and the payment in it is made
 *   twice: it leaves alone what can be sent only once;
 * - waits for ever for the first address of a host, though only the next one may answer, and for a connection that the line has
 *   forgotten. The application's own limit, a minute, must not be over before;
 * - writes answers to the disk as they are: without a context it has no cache.
 */
export const withNetworkClient = withLine(withMainApplication, 'loadReactNative(this)', CLIENT);

/** iOS, too, would write answers to the disk, balances and the numbers of cards among them. Most pictures have caches of their own. */
export const withoutCache = withLine(
  withAppDelegate,
  'let delegate = ReactNativeDelegate()',
  'URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)',
);
