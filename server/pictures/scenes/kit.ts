/*
 * Draws shirts against a wall, with a floor below. Colours and pattern are picked once, before any
 * shirt is drawn, which is why the shirts of a row match. A second choice decides between the row
 * and a single larger shirt with a ball.
 */
import type { Random } from '../random';
import { ball } from './ball';
import { HEIGHT, WIDTH } from './size';

/**
 * Main colour, then the second one, which serves for both pattern and collar.
 */
const KITS = [
  ['#3d6b8c', '#f1efe6'],
  ['#b04a46', '#f1efe6'],
  ['#3d7a5a', '#e9d27a'],
  ['#2f3f5c', '#d9a441'],
  ['#d59a3c', '#2f3f5c'],
  ['#7a5577', '#f1efe6'],
  ['#f1efe6', '#3d6b8c'],
] as const;
const WALLS = ['#dfe6e1', '#e9e2d5', '#d9e1e8', '#e8ddd9'] as const;
/**
 * Drawn around the origin, 300 wide and 250 high, so `shirt` can place and scale it by its middle.
 */
const SHIRT = 'M-70 -120 Q0 -84 70 -120 L150 -78 L122 2 L88 -14 L88 130 L-88 130 L-88 -14 L-122 2 L-150 -78 Z';

/**
 * The shapes reach past the shirt on purpose, and the clip path trims them to its outline. The
 * first entry leaves the shirt plain.
 */
const PATTERNS = [
  () => '',
  (colour: string) =>
    [-66, -22, 22, 66].map((x) => `<rect x="${x - 9}" y="-130" width="18" height="270" fill="${colour}"/>`).join(''),
  (colour: string) => `<rect x="-160" y="-34" width="320" height="46" fill="${colour}"/>`,
  (colour: string) => `<path d="M-100 -130 L-40 -130 L100 140 L40 140 Z" fill="${colour}"/>`,
  (colour: string) => `<rect x="-160" y="-130" width="160" height="270" fill="${colour}"/>`,
] as const;

/** Shirts of one team on a wall, or one shirt with a ball. */
export function jerseys(random: Random) {
  const [main, second] = random.pick(KITS);
  const pattern = random.pick(PATTERNS)(second);
  const shirt = (x: number, y: number, scale: number) => `
    <g transform="translate(${x} ${y}) scale(${scale})">
      <path d="${SHIRT}" transform="translate(6 12)" fill="#20262e" opacity="0.16"/>
      <clipPath id="shirt"><path d="${SHIRT}"/></clipPath>
      <path d="${SHIRT}" fill="${main}"/>
      <g clip-path="url(#shirt)">${pattern}</g>
      <path d="M-70 -120 Q0 -84 70 -120 L52 -126 Q0 -100 -52 -126 Z" fill="${second}"/>
      <path d="M-88 -14 L-84 -50 M88 -14 L84 -50" stroke="#20262e" stroke-width="4" opacity="0.25"/>
    </g>`;
  // In a row a shirt is 300 * 1.12 = 336 wide and the centres are about 352 apart, which leaves
  // some 16 between them; the scale can hardly grow.
  const isRow = random.chance(0.5);
  return `<rect width="${WIDTH}" height="${HEIGHT}" fill="${random.pick(WALLS)}"/>
    <rect y="${HEIGHT - 118}" width="${WIDTH}" height="118" fill="#b99a74"/><rect y="${HEIGHT - 118}" width="${WIDTH}" height="9" fill="#20262e" opacity="0.12"/>
    ${
      isRow
        ? `<path d="M0 128 H${WIDTH}" stroke="#8d8577" stroke-width="10"/>${[210, 562, 915].map((x) => shirt(x, 300, 1.12)).join('')}`
        : `${shirt(WIDTH / 2, 300, 1.75)}${ball(random.pick([250, 880] as const), 540, 66, random.between(0, 72))}`
    }`;
}
