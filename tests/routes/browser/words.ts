/** Every text, name, value, placeholder and framed address within a route's screen, or within the page. */
export function wordsIn(route: string | undefined): string[] {
  const elements = document.querySelectorAll<HTMLInputElement>(route ? `[data-testid="screen-${route}"] *` : 'body *');
  return [...elements].flatMap((element) => {
    const words = [
      element.dir && element.textContent,
      element.tagName === 'IFRAME' && element.src,
      element.getAttribute('aria-label'),
      element.value,
      element.placeholder,
    ].filter((word) => typeof word === 'string' && word !== '') as string[];
    return words.length > 0 && element.checkVisibility() ? words : [];
  });
}
