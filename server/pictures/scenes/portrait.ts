/*
 * Composes a portrait on a square of 400 from layers of SVG, with the face centred on x 200. One
 * look settles the skin, its shade and the hair colours to pick from; a hair style then turns the
 * chosen colour into one or two layers. All picks come from the one `random`, so their order is
 * part of what a name looks like. The shapes are given in absolute coordinates, and moving the
 * head means moving hair, beard and glasses as well.
 */
import type { Random } from '../random';

const BACKGROUNDS = ['#dfe7e2', '#e9e2d6', '#dbe3ea', '#eadfdc', '#e3e6d8', '#e2dfe9'] as const;
/**
 * The length of such a list matters to existing pictures: a draw of 0.6 takes index 4 of eight
 * entries, but index 5 of nine.
 */
const SHIRTS = ['#b5484b', '#3f6f8f', '#3d7a5a', '#d29a3f', '#4b4f63', '#8a5a7c', '#e8e6df', '#2f4a6b'] as const;
const DARK_HAIR = ['#2a211e', '#1d1b1f', '#3d2a20', '#2f2a2c'] as const;
/**
 * The dark colours and five more, for the looks that go with any hair.
 */
const ANY_HAIR = [...DARK_HAIR, '#5c3b25', '#8a5a34', '#b98a4f', '#8f8d8a', '#7a3b26'] as const;
/** Skin, its shade, and the hair that goes with it. */
const LOOKS = [
  ['#f3cfb3', '#e2b293', ANY_HAIR],
  ['#e8b891', '#d39c73', ANY_HAIR],
  ['#cf9468', '#b87c52', [...DARK_HAIR, '#5c3b25']],
  ['#a86d45', '#905a37', DARK_HAIR],
  ['#7d4d31', '#673d25', [...DARK_HAIR, '#8f8d8a']],
  ['#5b3826', '#492b1c', DARK_HAIR],
] as const;

/**
 * `behind` is painted before shoulders and head, `front` after the face. Short styles leave
 * `behind` out, and `portrait` puts an empty text there.
 */
type Style = (hair: string) => { behind?: string; front: string };

/**
 * Shared by two of the long styles and one short style, so a change to it shows in all three.
 */
const CAP =
  'M118 176 C112 92 156 66 200 66 C246 66 290 92 282 176 C276 150 268 136 258 126 C222 134 168 132 144 122 C132 134 124 152 118 176 Z';

/** Hair behind the head and in front of it. */
const LONG: Style[] = [
  (hair) => ({
    behind: `<path d="M108 190 C100 96 150 58 200 58 C250 58 300 96 292 190 C296 240 300 270 288 300 L112 300 C100 270 104 240 108 190 Z" fill="${hair}"/>`,
    front: `<path d="M120 180 C116 108 150 76 206 74 C254 76 286 108 280 180 C272 140 250 118 222 108 C196 132 148 136 120 180 Z" fill="${hair}"/>`,
  }),
  (hair) => ({
    behind: `<circle cx="200" cy="56" r="34" fill="${hair}"/><path d="M116 190 C106 100 150 66 200 66 C250 66 294 100 284 190 Z" fill="${hair}"/>`,
    front: `<path d="${CAP}" fill="${hair}"/>`,
  }),
  (hair) => ({
    behind: `<path d="M112 176 C104 96 150 62 200 62 C250 62 296 96 288 176 Z" fill="${hair}"/><path d="M276 120 C330 130 334 210 306 262 C300 220 292 180 272 150 Z" fill="${hair}"/>`,
    front: `<path d="${CAP}" fill="${hair}"/>`,
  }),
  (hair) => ({
    behind: `<path d="M104 200 C88 96 146 54 200 54 C254 54 312 96 296 200 C300 232 286 250 270 250 L130 250 C114 250 100 232 104 200 Z" fill="${hair}"/>`,
    front: `<path d="M118 182 C110 110 150 78 200 78 C250 78 290 110 282 182 C276 152 264 134 250 126 L150 126 C136 134 124 152 118 182 Z" fill="${hair}"/>`,
  }),
];

/**
 * These need no layer behind the head. The last one is slightly transparent and lets the skin
 * shine through.
 */
const SHORT: Style[] = [
  (hair) => ({ front: `<path d="${CAP}" fill="${hair}"/>` }),
  (hair) => ({
    front: `<path d="M120 170 C112 96 152 62 206 60 C262 60 292 100 280 170 C276 146 270 134 262 126 C236 118 196 118 160 100 C148 122 128 134 120 170 Z" fill="${hair}"/>`,
  }),
  (hair) => ({
    front: [
      [128, 128, 30],
      [150, 96, 34],
      [188, 78, 36],
      [228, 80, 35],
      [260, 102, 32],
      [276, 134, 26],
    ]
      .map(([x, y, r]) => `<circle cx="${x}" cy="${y}" r="${r}" fill="${hair}"/>`)
      .join(''),
  }),
  (hair) => ({
    front: `<path d="M122 160 C120 104 156 80 200 80 C244 80 280 104 278 160 C272 132 250 112 200 112 C150 112 128 132 122 160 Z" fill="${hair}" opacity="0.85"/>`,
  }),
];

/**
 * Its upper edge runs above the mouth and its lower one ends at 288, just past the chin at 282.
 * The mouth is painted later and so stays visible on it.
 */
const beard = (hair: string) =>
  `<path d="M128 196 C130 262 164 288 200 288 C236 288 270 262 272 196 C262 224 244 232 232 226 C216 216 184 216 168 226 C156 232 138 224 128 196 Z" fill="${hair}" opacity="0.92"/>`;

/**
 * The rings are centred on x 166 and 234, the same as the eyes in `portrait`; the two have to move
 * together.
 */
const GLASSES =
  '<g fill="none" stroke="#33343b" stroke-width="5"><circle cx="166" cy="186" r="23"/><circle cx="234" cy="186" r="23"/><path d="M189 184 Q200 177 211 184"/></g>';

/** Head and shoulders of somebody; `long` and `short` are ways to wear one's hair. */
export function portrait(random: Random, hairLength: 'long' | 'short', isYoung = false) {
  // The look comes first, because it brings the list that the next line picks the hair from.
  const [skin, shade, hairs] = random.pick(LOOKS);
  const hair = random.pick(hairs);
  const shirt = random.pick(SHIRTS);
  // The usual pale trim would hardly show on the palest shirt, which therefore gets a blue one.
  // The colour is compared as text, so a change to it in `SHIRTS` has to be made here too.
  const trim = shirt === '#e8e6df' ? '#3f6f8f' : '#f4f2ec';
  // The cast tells the compiler that the list has a first entry, which `pick` asks for; emptying
  // `LONG` or `SHORT` would go unnoticed until the call.
  const style = random.pick((hairLength === 'long' ? LONG : SHORT) as [Style, ...Style[]])(hair);
  // `isYoung` does no more than rule out the beard. The chance is drawn last, so long-haired and
  // young portraits use up no number for it.
  const hasBeard = hairLength === 'short' && !isYoung && random.chance(0.4);
  // The order of the layers matters: hair behind, shoulders, neck and ears, then the face over the
  // top of the neck, then beard and front hair. Eyes, brows, nose and mouth follow, so that no
  // hair covers them, and glasses come last. The background is picked only here, after the choices
  // above.
  return `
    <rect width="400" height="400" fill="${random.pick(BACKGROUNDS)}"/>
    <circle cx="200" cy="216" r="168" fill="#fff" opacity="0.34"/>
    ${style.behind ?? ''}
    <path d="M44 400 C46 338 96 316 156 304 L244 304 C304 316 354 338 356 400 Z" fill="${shirt}"/>
    <path d="M148 305 Q200 372 252 305" fill="none" stroke="${trim}" stroke-width="12"/>
    <path d="M164 250 L236 250 L240 306 Q200 350 160 306 Z" fill="${shade}"/>
    <circle cx="118" cy="194" r="17" fill="${shade}"/><circle cx="282" cy="194" r="17" fill="${shade}"/>
    <path d="M120 172 C120 110 156 84 200 84 C244 84 280 110 280 172 C280 244 242 282 200 282 C158 282 120 244 120 172 Z" fill="${skin}"/>
    ${hasBeard ? beard(hair) : ''}
    ${style.front}
    <g fill="#2b2426"><ellipse cx="166" cy="188" rx="7" ry="8.5"/><ellipse cx="234" cy="188" rx="7" ry="8.5"/></g>
    <g fill="none" stroke="${hair}" stroke-width="6" stroke-linecap="round" opacity="0.8"><path d="M150 165 Q166 155 181 163"/><path d="M219 163 Q234 155 250 165"/></g>
    <path d="M200 196 Q207 214 196 217" fill="none" stroke="${shade}" stroke-width="5" stroke-linecap="round"/>
    <path d="M175 238 Q200 262 225 238 Q200 246 175 238 Z" fill="#fff" stroke="#8c4a43" stroke-width="4" stroke-linejoin="round"/>
    ${random.chance(0.18) ? GLASSES : ''}`;
}
