import { ICONS } from './icons';
import { type Random, randomOf } from './random';
import { field } from './scenes/field';
import { jerseys } from './scenes/kit';
import { portrait } from './scenes/portrait';
import { HEIGHT, WIDTH } from './scenes/size';
import { grass, hardGround, sand, wood } from './scenes/surfaces';

/** What can be drawn. A picture is named by one of these words and a number: "field-7". */
const SCENES = {
  field,
  grass,
  hardground: hardGround,
  sand,
  wood,
  jerseys,
};
const FACES = {
  woman: (random: Random) => portrait(random, 'long'),
  man: (random: Random) => portrait(random, 'short'),
  girl: (random: Random) => portrait(random, 'long', true),
  boy: (random: Random) => portrait(random, 'short', true),
};

export type Scene = keyof typeof SCENES;
export type Face = keyof typeof FACES;

const has = <Names extends object>(names: Names, name: string): name is Extract<keyof Names, string> =>
  Object.hasOwn(names, name);

interface Drawing {
  /** The contents of an `svg` element with this view box. */
  picture: string;
  box: [number, number];
}

function findDrawing(name: string): Drawing | undefined {
  const [, word = '', number] = /^([a-z]+)-\d{1,3}$/.exec(name) ?? [];
  if (number === undefined && has(SCENES, word)) return { picture: SCENES[word](randomOf(name)), box: [WIDTH, HEIGHT] };
  return has(FACES, word) ? { picture: FACES[word](randomOf(name)), box: [400, 400] } : undefined;
}

interface Poster {
  name: string;
  box: [number, number];
  /** White text stands on it. */
  isDark?: boolean;
}

/** The posters of the page for people without a group; their shapes are those of their places there. */
const POSTERS: Partial<Record<string, Poster>> = {
  'imageasset/mygroups/nogroup3.png': { name: 'field-12', box: [684, 1020], isDark: true },
  'imageasset/mygroups/board.png': { name: 'jerseys-4', box: [540, 288] },
  'imageasset/mygroups/discover.png': { name: 'field-4', box: [540, 288] },
  'imageasset/mygroups/find.png': { name: 'jerseys-2', box: [540, 288] },
};

const drawn = new Map<string, Promise<Uint8Array<ArrayBuffer>>>();

/** A drawn picture as PNG, at most this wide. */
export function drawScene(name: string, width: number): Promise<Uint8Array<ArrayBuffer>> | undefined {
  const key = `${name}/${width}`;
  const known = drawn.get(key);
  if (known) return known;
  const drawing = findDrawing(name);
  if (!drawing) return undefined;
  const made = toPng(drawing.picture, drawing.box, Math.min(width, drawing.box[0]));
  drawn.set(key, made);
  return made;
}

/** One of the fixed pictures, by its path in the store. */
export function drawFixed(path: string): Promise<Uint8Array<ArrayBuffer>> | undefined {
  const icon = ICONS[path];
  // Icons are shown at up to 24 points, on screens with three pixels to a point.
  if (icon) return icon.box ? toPng(icon.picture, icon.box, icon.box[0] * 2) : toPng(icon.picture, [24, 24], 72);
  const poster = POSTERS[path];
  const drawing = poster && findDrawing(poster.name);
  if (!poster || !drawing) return undefined;
  // Fills the box and cuts off what stands over at its sides.
  const [[width, height], [drawnWidth, drawnHeight]] = [poster.box, drawing.box];
  const scale = Math.max(width / drawnWidth, height / drawnHeight);
  const [left, top] = [(width - drawnWidth * scale) / 2, (height - drawnHeight * scale) / 2];
  const fitted = `<g transform="translate(${left} ${top}) scale(${scale})">${drawing.picture}</g>`;
  const shade = poster.isDark ? `<rect width="${width}" height="${height}" fill="#14202b" opacity="0.45"/>` : '';
  return toPng(fitted + shade, poster.box, width);
}

async function toPng(picture: string, box: [number, number], width: number): Promise<Uint8Array<ArrayBuffer>> {
  const { Resvg } = await import('@resvg/resvg-js');
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${box.join(' ')}">${picture}</svg>`;
  const png = new Resvg(svg, { fitTo: { mode: 'width', value: width }, font: { loadSystemFonts: false } }).render();
  return new Uint8Array(png.asPng());
}
