/**
 * Draws a ball as SVG text around the origin with a radius of 100, then scales, turns and moves it
 * into place. Its dark patches are pentagons built from the same five angles.
 */
const point = (angle: number, radius: number) =>
  `${(Math.cos(angle) * radius).toFixed(1)} ${(Math.sin(angle) * radius).toFixed(1)}`;

const TURN = (2 * Math.PI) / 5;
/**
 * Starts at -90 degrees, which is up in SVG, so the middle pentagon stands on a side.
 */
const corners = [0, 1, 2, 3, 4].map((index) => index * TURN - Math.PI / 2);

/** A soccer ball with its shadow. */
export function ball(x: number, y: number, radius: number, turn = 0) {
  // A pentagon of radius 30 whose centre lies 90 out in the direction `centre`. Its first corner
  // points outwards and lands at 120, past the rim, so the clip path has to cut it.
  const patch = (centre: number) =>
    corners
      .map((corner) => {
        const [dx, dy] = [Math.cos(corner + centre + Math.PI / 2) * 30, Math.sin(corner + centre + Math.PI / 2) * 30];
        return `${(Math.cos(centre) * 90 + dx).toFixed(1)} ${(Math.sin(centre) * 90 + dy).toFixed(1)}`;
      })
      .join(' L');
  // The shadow stays outside the turned group, so that it lies flat below the ball whatever `turn`
  // is.
  return `
    <ellipse cx="${x}" cy="${y + radius * 0.98}" rx="${radius * 0.95}" ry="${radius * 0.2}" fill="#1f2b22" opacity="0.28"/>
    <g transform="translate(${x} ${y}) scale(${radius / 100}) rotate(${turn})">
      <clipPath id="ball"><circle r="100"/></clipPath>
      <circle r="100" fill="#f6f5f0"/>
      <g clip-path="url(#ball)">
        <g fill="none" stroke="#c9c8c1" stroke-width="4">${corners.map((corner) => `<path d="M${point(corner, 34)} L${point(corner, 70)}"/>`).join('')}</g>
        <path d="M${corners.map((corner) => point(corner, 34)).join(' L')} Z" fill="#2d3138" stroke="#2d3138" stroke-width="4" stroke-linejoin="round"/>
        ${corners.map((corner) => `<path d="M${patch(corner)} Z" fill="#2d3138" stroke="#2d3138" stroke-width="4" stroke-linejoin="round"/>`).join('')}
        <circle cx="34" cy="40" r="120" fill="none" stroke="#1f2430" stroke-width="34" opacity="0.12"/>
      </g>
    </g>`;
}
