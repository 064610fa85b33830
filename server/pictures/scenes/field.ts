/*
 * Draws a field as the contents of an `svg` element, from sky to ball. Points on the grass go
 * through `onGround`, which turns places on the field into pixels, so stripes, lines and goal
 * share one perspective. Everything that varies comes from the one `random`, in the order of the
 * calls: a call that is added, dropped or moved changes what follows it in the pictures of
 * existing names.
 */
import type { Random } from '../random';
import { ball } from './ball';
import { HEIGHT, WIDTH } from './size';

/** A ground in perspective: `across` runs from -1 to 1 between its edges, `away` from 0 at the viewer to 1 at the far end. */
const HORIZON = 300;
function onGround(across: number, away: number): [number, number] {
  // Depth falls from 1 at the viewer to 1 / 4.4 at the far end, and the next line stretches that
  // range over the height of the ground. At `away` 0 the point lies 30 below the picture, at 1 on
  // the horizon. Halfway, depth is 0.37 and the point only 19% of the way down, so far things
  // crowd together.
  const depth = 1 / (1 + away * 3.4);
  const y = HORIZON + (HEIGHT - HORIZON + 30) * ((depth - 1 / 4.4) / (1 - 1 / 4.4));
  return [WIDTH / 2 + across * 1050 * depth, y];
}

/**
 * Corners are enough, as the straight edges drawn here stay straight in this perspective. The path
 * is left open; who wants an area adds the Z.
 */
const line = (points: [number, number][]) =>
  points
    .map(
      ([across, away], index) =>
        `${index ? 'L' : 'M'}${onGround(across, away)
          .map((n) => n.toFixed(1))
          .join(' ')}`,
    )
    .join(' ');

const SKIES = [
  ['#a9cbdc', '#e6eef0'],
  ['#f0b98a', '#f7e3cf'],
  ['#7fa3bd', '#dce6e6'],
  ['#8c8fb0', '#eec9b6'],
  ['#b9d3d9', '#f3efe2'],
] as const;

/** Sky, hills, trees and a mown field with its lines and a goal. */
export function field(random: Random) {
  const [above, below] = random.pick(SKIES);
  const [light, dark] = random.pick([
    ['#6fa05c', '#649553'],
    ['#7ba864', '#6f9d5a'],
    ['#5f9563', '#558a5a'],
  ] as const);
  const bands = 9;
  // Stripes of equal length on the field, which look thinner with distance. They run from -3 to 3
  // because at the far end 1 is just 239 pixels from the middle, and 3 is 716.
  const stripes = Array.from({ length: bands }, (_, index) => {
    const [near, far] = [index / bands, (index + 1) / bands];
    return `<path d="${line([
      [-3, near],
      [3, near],
      [3, far],
      [-3, far],
    ])} Z" fill="${index % 2 ? light : dark}"/>`;
  }).join('');
  // Painted from back to front. The dark ground comes after hills and trees and hides what hangs
  // below the horizon. Lines and goal sit in one shifted group, so that the goal stays on its
  // line.
  return `
    <linearGradient id="sky" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${above}"/><stop offset="1" stop-color="${below}"/></linearGradient>
    <rect width="${WIDTH}" height="${HORIZON + 10}" fill="url(#sky)"/>
    <circle cx="${random.between(160, 960)}" cy="${random.between(70, 170)}" r="42" fill="#fff" opacity="0.55"/>
    ${hills(random)}${trees(random)}
    <rect y="${HORIZON - 1}" width="${WIDTH}" height="${HEIGHT}" fill="${dark}"/>
    ${stripes}
    <g transform="translate(${random.between(-190, 190)})"><g fill="none" stroke="#f4f6ef" stroke-width="5" opacity="0.88">
      <path d="${line([
        [-1.3, 0],
        [-1.3, 0.97],
        [1.3, 0.97],
        [1.3, 0],
      ])}"/>
      <path d="${line([
        [-0.5, 0.97],
        [-0.5, 0.62],
        [0.5, 0.62],
        [0.5, 0.97],
      ])}"/>
      <path d="${line([
        [-1.3, 0.22],
        [1.3, 0.22],
      ])}" stroke-width="8"/>
    </g>
    ${goal()}</g>
    ${random.chance(0.55) ? ball(random.between(220, 900), random.between(520, 590), 34, random.between(0, 70)) : ''}`;
}

function hills(random: Random) {
  const ridge = (height: number, colour: string) => {
    // Each top gets its own share of the height: for 110 it lies 49.5 to 110 above the horizon.
    const tops = [0, 225, 450, 675, 900, 1125].map((x) => `${x} ${HORIZON - height * random.between(0.45, 1)}`);
    return `<path d="M0 ${HORIZON + 6} L${tops.join(' L')} L${WIDTH} ${HORIZON + 6} Z" fill="${colour}" stroke="${colour}" stroke-width="24" stroke-linejoin="round"/>`;
  };
  // The higher, paler ridge comes first, so the lower one stands in front of it.
  return ridge(110, '#9db3b0') + ridge(60, '#86a299');
}

function trees(random: Random) {
  const hasPalms = random.chance(0.5);
  let drawn = '';
  // Each step is at least 46 wide, so the loop reaches the right side and ends.
  for (let x = random.between(-20, 40); x < WIDTH; x += random.between(46, 110)) {
    if (hasPalms && random.chance(0.4)) drawn += palm(x, random.between(90, 150));
    else
      drawn += `<ellipse cx="${x}" cy="${HORIZON - 10}" rx="${random.between(30, 52)}" ry="${random.between(22, 44)}" fill="#55755f"/>`;
  }
  return drawn;
}

function palm(x: number, height: number) {
  const top = HORIZON - height;
  // A leaf points straight up before it is turned. The angles are widened by 1.4, so the outermost
  // turn by 109 degrees and droop.
  const leaves = [-78, -48, -16, 16, 48, 78]
    .map(
      (angle) => `<path d="M0 0 Q14 -30 4 -52 Q-8 -28 0 0" transform="translate(${x} ${top}) rotate(${angle * 1.4})"/>`,
    )
    .join('');
  return `<path d="M${x - 3} ${HORIZON} Q${x + 5} ${HORIZON - height / 2} ${x} ${top}" stroke="#6f6a58" stroke-width="7" fill="none"/><g fill="#4f6f58">${leaves}</g>`;
}

function goal() {
  // Both posts use 0.97, the same as the far line of the field, so they share one `foot`.
  const [left, foot] = onGround(-0.24, 0.97);
  const [right] = onGround(0.24, 0.97);
  const top = foot - 66;
  const net = Array.from({ length: 9 }, (_, index) => {
    // Half a gap is left at either post: between posts 117 apart the strands are 13 from each
    // other and the first is 6.5 in.
    const x = left + ((right - left) * (index + 0.5)) / 9;
    return `M${x} ${top} V${foot}`;
  }).join(' ');
  return `<path d="${net} M${left} ${top + 20} H${right} M${left} ${top + 40} H${right}" stroke="#fff" stroke-width="1.5" opacity="0.6"/>
    <path d="M${left} ${foot} V${top} H${right} V${foot}" fill="none" stroke="#fbfbf8" stroke-width="7" stroke-linejoin="round"/>`;
}
