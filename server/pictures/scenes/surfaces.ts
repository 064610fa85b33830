/*
 * Draws grounds as strings of SVG elements without an `<svg>` root, sized to `WIDTH` and `HEIGHT`.
 * Each exported function first covers the whole picture, then lays texture, markings and objects
 * over it; SVG paints in document order, so the order of the parts decides what hides what. The
 * choices all come from the `Random` passed in, so adding, removing or reordering a draw shifts
 * the values that later draws receive.
 */
import type { Random } from '../random';
import { ball } from './ball';
import { HEIGHT, WIDTH } from './size';

/** Grounds seen from above, with a few lines and things lying on them. */

const LINES = [
  '<circle cx="562" cy="336" r="170"/><path d="M562 -20 V700"/><circle cx="562" cy="336" r="9" fill="#f6f5ee"/>',
  '<path d="M-20 150 H420 V522 H-20 M-20 236 H170 V436 H-20 M420 250 A120 120 0 0 1 420 422"/>',
  '<path d="M150 700 V96 H1200 M150 160 A64 64 0 0 0 214 96"/>',
  '<path d="M-20 470 L1160 250 M520 -20 L637 347"/>',
] as const;

const lines = (random: Random, colour = '#f6f5ee') =>
  `<g fill="none" stroke="${colour}" stroke-width="11" opacity="0.85">${random.pick(LINES)}</g>`;

/**
 * The shadow, shifted 4 right and 7 down, has to come first so that the cone's disc covers all but
 * its edge.
 */
const cone = (x: number, y: number, colour: string) =>
  `<circle cx="${x + 4}" cy="${y + 7}" r="26" fill="#1c2620" opacity="0.2"/><circle cx="${x}" cy="${y}" r="26" fill="${colour}"/><circle cx="${x}" cy="${y}" r="9" fill="#2a3a2e" opacity="0.5"/>`;

/**
 * Gives either one ball or a row of four cones. The position is drawn before that choice, so two
 * numbers are used up even when cones ignore them.
 */
const things = (random: Random) => {
  const x = random.between(240, 900);
  const y = random.between(190, 470);
  if (random.chance(0.55)) return ball(x, y, random.between(48, 78), random.between(0, 72));
  const colour = random.pick(['#e0873c', '#e6c04a', '#d4574f'] as const);
  const slope = random.between(-0.5, 0.5);
  // The cones stand at x 170, 420, 670 and 920, spread evenly about the middle height of 336. A
  // slope of 0.5 puts them at y 216, 296, 376 and 456; a slope of 0 gives a level row.
  return [0, 1, 2, 3].map((index) => cone(170 + index * 250, 336 + (index - 1.5) * 160 * slope, colour)).join('');
};

/**
 * The tuple type demands at least one colour, so that `pick` has something to choose from. Radii
 * run from half of `size` up to `size`.
 */
const speckles = (random: Random, count: number, colours: readonly [string, ...string[]], size: number) =>
  Array.from(
    { length: count },
    () =>
      `<circle cx="${random.between(0, WIDTH).toFixed(0)}" cy="${random.between(0, HEIGHT).toFixed(0)}" r="${random.between(size / 2, size).toFixed(1)}" fill="${random.pick(colours)}" opacity="0.35"/>`,
  ).join('');

export function grass(random: Random) {
  const [light, dark] = random.pick([
    ['#79a663', '#6c9a58'],
    ['#6b9c62', '#5f9058'],
    ['#86ad68', '#7aa25d'],
  ] as const);
  const width = random.between(110, 190);
  // Stripes lie two widths apart, and the light ground shows between them. They reach far beyond
  // the picture so that turning them about its centre, even by 90 degrees, leaves no corner bare.
  const stripes = Array.from(
    { length: 16 },
    (_, index) => `<rect x="${index * width * 2 - 900}" y="-500" width="${width}" height="1700" fill="${dark}"/>`,
  ).join('');
  return `<rect width="${WIDTH}" height="${HEIGHT}" fill="${light}"/>
    <g transform="rotate(${random.pick([0, 0, 90, 14, -20] as const)} 562 336)">${stripes}</g>
    ${speckles(random, 160, ['#8fba74', '#557f49'], 3)}${lines(random)}${things(random)}`;
}

export function hardGround(random: Random) {
  const [inside, outside] = random.pick([
    ['#5f86a3', '#a9654e'],
    ['#b0705a', '#6d8a76'],
    ['#6f8f80', '#8c98a0'],
    ['#8d8aa3', '#626a7c'],
  ] as const);
  return `<rect width="${WIDTH}" height="${HEIGHT}" fill="${outside}"/>
    <rect x="${random.pick([-40, 150, -40] as const)}" y="${random.pick([-40, 96] as const)}" width="1300" height="${HEIGHT + 80}" fill="${inside}"/>
    ${speckles(random, 260, ['#fff', '#2c3038'], 1.8)}${lines(random)}${things(random)}`;
}

export function sand(random: Random) {
  const shore = random.between(90, 210);
  const ripples = Array.from({ length: 7 }, (_, index) => {
    // With the shore at 90 the ripples run from y 180 to 624; with 210 the last one, at 744, falls
    // below the picture.
    const y = shore + 90 + index * 74;
    return `<path d="M-20 ${y} Q260 ${y - random.between(8, 30)} 560 ${y} T1150 ${y - 6}"/>`;
  }).join('');
  // The three shapes at the top each end higher than the one before, so a band of each stays
  // visible. Painted in another order, the largest would cover the others.
  return `<rect width="${WIDTH}" height="${HEIGHT}" fill="#e7d3a9"/>
    <path d="M0 0 H${WIDTH} V${shore} Q900 ${shore + 44} 640 ${shore + 6} T0 ${shore + 18} Z" fill="#f5f1e3"/>
    <path d="M0 0 H${WIDTH} V${shore - 24} Q900 ${shore + 22} 640 ${shore - 18} T0 ${shore - 6} Z" fill="#7fb0b5"/>
    <path d="M0 0 H${WIDTH} V${shore - 76} Q800 ${shore - 40} 500 ${shore - 70} T0 ${shore - 58} Z" fill="#6a9fa8"/>
    <g fill="none" stroke="#d6bd8d" stroke-width="7" stroke-linecap="round" opacity="0.7">${ripples}</g>
    ${speckles(random, 220, ['#c9ad7b', '#fff7e2'], 2.6)}
    ${random.chance(0.5) ? '<g stroke="#3f6f8f" stroke-width="9" fill="none"><path d="M160 640 L1010 540"/></g>' : ''}
    ${things(random)}`;
}

export function wood(random: Random) {
  const board = 56;
  const [base, ...tones] = random.pick([
    ['#c99a63', '#c3925b', '#d1a36d', '#ba8950'],
    ['#b98a5e', '#b28256', '#c19368', '#a9794d'],
    ['#d6b07c', '#cfa771', '#ddb988', '#c69d66'],
  ] as const);
  let boards = '';
  // Twelve rows of 56 fill the height of 672 exactly. Each row starts up to 300 left of the edge,
  // so that the joints of neighbouring rows seldom line up.
  for (let row = 0; row * board < HEIGHT; row++)
    for (let x = -random.between(0, 300); x < WIDTH; ) {
      const length = random.between(240, 460);
      boards += `<rect x="${x.toFixed(0)}" y="${row * board}" width="${length.toFixed(0)}" height="${board}" fill="${random.pick([base, ...tones])}" stroke="#8f6a40" stroke-opacity="0.35" stroke-width="1.5"/>`;
      // The loop advances only here, by the unrounded length, so rounding in the drawn numbers
      // does not add up along a row.
      x += length;
    }
  return `${boards}<path d="M0 0 L${WIDTH} 0 L0 ${HEIGHT} Z" fill="#fff" opacity="0.07"/>
    ${lines(random, random.pick(['#f6f5ee', '#3d6b8c', '#a9453f'] as const))}${things(random)}`;
}
