import { useEffect, useRef } from 'react';
import { announce } from './announce';

/** Has VoiceOver say a text when it changes. For Android and browsers, it must also stand in a `LiveArea`. */
export function useLiveText(text = ''): void {
  const said = useRef(text);
  useEffect(() => {
    if (text && text !== said.current) announce(text);
    said.current = text;
  }, [text]);
}
