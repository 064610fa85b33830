import type { WebViewProps } from './WebView';

/** Many sites refuse to be shown in a frame: a screen also offers the way to the browser itself. */
export function WebView({ uri, onLoadEnd, onAddress }: WebViewProps) {
  return (
    <iframe
      onLoad={({ currentTarget: { contentDocument } }) => {
        if (contentDocument) onAddress?.(contentDocument.URL);
        onLoadEnd?.();
      }}
      // The page may not replace the app's own.
      sandbox="allow-forms allow-popups allow-popups-to-escape-sandbox allow-same-origin allow-scripts"
      src={uri}
      style={{ flex: 1, width: '100%', border: 'none' }}
      title="Web page"
    />
  );
}
