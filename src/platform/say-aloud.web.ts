/** Screen readers have taken a text in by then. Later it would only be met at the end of the page. */
const STAYS_MS = 7000;

/** The page brings the region along: browsers tell only what changes in one that was there before. */
export function sayAloud(text: string): void {
  const said = document.createElement('p');
  said.textContent = text;
  document.getElementById('said-aloud')?.append(said);
  setTimeout(() => said.remove(), STAYS_MS);
}
