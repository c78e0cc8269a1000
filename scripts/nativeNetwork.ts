import type { ExpoConfig } from 'expo/config';
import {
  AndroidConfig,
  withAndroidManifest,
  withAppDelegate,
  withMainApplication,
  withXcodeProject,
} from 'expo/config-plugins';
import { withLine } from './insertLineAbove.ts';

const PHASE = 'Keep releases from unencrypted local addresses';
const INFO = '$TARGET_BUILD_DIR/$INFOPLIST_PATH';
const FORBID = `/usr/libexec/PlistBuddy -c 'Set :NSAppTransportSecurity:NSAllowsLocalNetworking false' "${INFO}"`;

/**
 * Forbids unencrypted requests to the local network in iOS releases. They are only needed during development,
 * when the script and the sandbox's responses come from a machine nearby. The generated Android project
 * already allows them in the development build only, but the iOS project allows them in releases too.
 */
const forbidLocalRequests = (config: ExpoConfig): ExpoConfig =>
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

const allowUnencryptedRequests = (config: ExpoConfig): ExpoConfig =>
  withAndroidManifest(config, (android) => {
    const { $: application } = AndroidConfig.Manifest.getMainApplicationOrThrow(android.modResults);
    application['android:usesCleartextTraffic'] = 'true';
    return android;
  });

/** Lets a release send unencrypted requests only if it is for a sandbox that has no encryption. */
export const withEncryption = process.env.EXPO_PUBLIC_SANDBOX?.startsWith('http:')
  ? allowUnencryptedRequests
  : forbidLocalRequests;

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
 * Changes three defaults of Android's network client.
 * Retries: if the connection breaks before the response, for example because the phone changes networks, the
 * client sends the request again. A payment would be made twice, so requests with a body are marked as ones
 * that can be sent only once.
 * Time limits: the client waits without a limit for the first address of a host, even if only the next
 * address would respond, and for a connection that the network has dropped. The new limits must be shorter
 * than the application's own limit of one minute.
 * Cache: the client stores responses unencrypted on the disk. A client that is created without a context has
 * no cache.
 */
export const withNetworkClient = withLine(withMainApplication, 'loadReactNative(this)', CLIENT);

/**
 * Keeps iOS from storing responses, which contain balances and card numbers, unencrypted on the disk. Most
 * images are still cached, because they have caches of their own.
 */
export const withoutCache = withLine(
  withAppDelegate,
  'let delegate = ReactNativeDelegate()',
  'URLCache.shared = URLCache(memoryCapacity: 0, diskCapacity: 0, directory: nil)',
);
