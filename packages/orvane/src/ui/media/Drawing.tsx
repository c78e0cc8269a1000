import { useQuery } from '@tanstack/react-query';
import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import WebView from 'react-native-webview';
import { GenericSkeleton } from '../skeletons';
import type { DrawingProps } from './Drawing.types';
import { createDrawingPage, getDrawing } from './mediaSource';

/**
 * Loads an SVG as a data URL. This doesn't use the API client, which could send the customer's session to a
 * stranger's server.
 */
async function fetchDrawing(source: string, signal: AbortSignal): Promise<string> {
  if (source.startsWith('data:')) return source;
  const response = await fetch(source, { signal, credentials: 'omit' });
  const drawing = getDrawing(await response.text());
  if (!drawing) throw new Error('The answer holds no drawing.');
  return drawing;
}

/**
 * Shows an SVG in a web view, because the SVGs of collectibles use features that native SVG libraries can't
 * render.
 */
export function Drawing({ source, fit, style, onError }: DrawingProps) {
  const { data, error } = useQuery({
    queryKey: ['drawing', source],
    queryFn: ({ signal }) => fetchDrawing(source, signal),
    staleTime: Number.POSITIVE_INFINITY,
  });
  const reportError = useEffectEvent(onError);
  useEffect(() => {
    if (error) reportError();
  }, [error]);
  if (!data) return <GenericSkeleton />;
  return (
    <View style={style} pointerEvents="none">
      <WebView
        source={{ html: createDrawingPage(data, fit) }}
        javaScriptEnabled={false}
        domStorageEnabled={false}
        incognito
        scrollEnabled={false}
        originWhitelist={['about:*']}
        onShouldStartLoadWithRequest={({ url }) => url.startsWith('about:')}
        style={transparent}
      />
    </View>
  );
}

const transparent = { backgroundColor: 'transparent' };
