/** The fixed pictures that the app loads by name: 24 units wide and high, or as large as their `box` says. */
const stroke = (path: string, colour: string) =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="1.8" stroke-linecap="round" stroke-linejoin="round"/>`;

/**
 * A head and shoulders in one colour on a filled square. The shoulders end at y 24, the lower edge
 * of the box, so no ground shows beneath them.
 */
const person = (ground: string, body: string) =>
  `<rect width="24" height="24" fill="${ground}"/><circle cx="12" cy="9.4" r="4.1" fill="${body}"/><path d="M3.6 24 C3.8 17.8 7.4 15.4 12 15.4 C16.6 15.4 20.2 17.8 20.4 24 Z" fill="${body}"/>`;

const SHARE = 'M12 3 V15 M7.5 7.2 L12 2.8 L16.5 7.2 M7 10.5 H5 V21 H19 V10.5 H17';
const BELL = 'M6 17 V11 C6 7.4 8.4 5 12 5 C15.6 5 18 7.4 18 11 V17 L19.5 18.5 H4.5 Z M10 21 H14 M12 5 V3';
const CROSS = 'M6 6 L18 18 M18 6 L6 18';
/**
 * The last stretch, from 8.8 to 8.9, is a tenth of a unit long; the round caps of `stroke` make a
 * dot of it.
 */
const PICTURE = 'M3.5 5 H20.5 V19 H3.5 Z M3.5 16 L9 11 L13 14.5 L16 12 L20.5 15.5 M15.5 8.8 V8.9';
/**
 * The inner ring ends at 11.9 and not at 12, where it began: SVG leaves out an arc whose two ends
 * are the same point.
 */
const PIN =
  'M12 21.5 C8 16.8 5.5 13.4 5.5 9.8 A6.5 6.5 0 0 1 18.5 9.8 C18.5 13.4 16 16.8 12 21.5 Z M12 7.6 A2.3 2.3 0 1 1 11.9 7.6';
/**
 * A function, unlike the paths above, because it is needed in two colours; frame and letters share
 * one path.
 */
const GIF = (colour: string) =>
  stroke(
    'M3 6 H21 V18 H3 Z M9.3 10.4 C7.4 9 5.6 10.2 5.8 12.2 C6 14.4 8.4 14.8 9.4 13.4 V12.2 H8 M12 9.8 V14.2 M14.8 14.2 V9.8 H18 M14.8 12 H17.3',
    colour,
  );

const GRAY2 = '#222222';
const GREEN = '#00a148';
const RED = '#fb0a12';

/** Three people side by side, for the pages that tell what an organiser or a member gets. */
const people = (colours: readonly string[]) =>
  colours
    .map(
      (colour, index) =>
        `<g transform="translate(${index * 62 + 27} ${index === 1 ? 14 : 30})"><circle cx="46" cy="34" r="21" fill="${colour}"/><path d="M6 122 C8 84 24 66 46 66 C68 66 84 84 86 122 Z" fill="${colour}"/></g>`,
    )
    .join('');

/**
 * Keyed by the path below `/pictures/`, which `drawFixed` looks up as it stands, so a key must
 * match the app's request to the letter. An entry without a box is drawn 72 pixels wide, one with
 * a box at twice its width: 269 becomes 538. In the two pictures of three people the middle one
 * ends exactly at the lower edge, 14 + 122 = 136, while the outer ones reach 152 and are cut off
 * there.
 */
export const ICONS: Partial<Record<string, { picture: string; box?: [number, number] }>> = {
  'icon/userBig.png': { picture: person('#e1e1e1', '#ffffff') },
  'icon/iconOutlineGray2NavigationShare@3x.png': { picture: stroke(SHARE, GRAY2) },
  'icon/iconOutlineGray9NavigationShare@3x.png': { picture: stroke(SHARE, '#f7f7f7') },
  'icon/iconOutlinePicture@3x.png': { picture: stroke(PICTURE, GRAY2) },
  'icon/notiGreen@3x.png': { picture: stroke(BELL, GREEN) },
  'icon/notiClose@3x.png': { picture: stroke(CROSS, GRAY2) },
  'icon/iconOnChatgif@3x.png': { picture: GIF(RED) },
  'icon/iconOffChatgif2@3x.png': { picture: GIF('#929292') },
  'imageasset/pickup_secondary9.png': { picture: stroke(PIN, '#00c457') },
  'imageasset/roleAdmin.png': { picture: person('#ffe7e8', RED) },
  'imageasset/roleMember.png': { picture: person('#d6ffe9', GREEN) },
  'imageasset/adminrole.png': { picture: people(['#fda5a8', RED, '#fda5a8']), box: [269, 136] },
  'imageasset/memberrole.png': { picture: people(['#bfe8cf', GREEN, '#bfe8cf']), box: [269, 136] },
};
