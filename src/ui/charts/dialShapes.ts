import type { GraphPoint } from './graph';

/** The point at an angle on a circle: in degrees, clockwise from the top. */
function polarToXY(cx: number, cy: number, radius: number, angle: number): GraphPoint {
  const turn = ((angle - 90) * Math.PI) / 180;
  return { x: cx + radius * Math.cos(turn), y: cy + radius * Math.sin(turn) };
}

/** The SVG path of an arc, drawn from its end back to its start. */
export function drawArc(cx: number, cy: number, radius: number, startAngle: number, endAngle: number): string {
  const start = polarToXY(cx, cy, radius, endAngle);
  const end = polarToXY(cx, cy, radius, startAngle);
  const isLarge = Math.abs(endAngle - startAngle) > 180 ? '1' : '0';
  return ['M', start.x, start.y, 'A', radius, radius, 0, isLarge, 0, end.x, end.y].join(' ');
}

/** The SVG path of a needle that tapers from the middle to its tip. */
export function needle(cx: number, cy: number, length: number, halfWidth: number, angle: number): string {
  const tip = polarToXY(cx, cy, length, angle);
  const left = polarToXY(cx, cy, halfWidth, angle - 90);
  const right = polarToXY(cx, cy, halfWidth, angle + 90);
  return `M${left.x},${left.y} L${tip.x},${tip.y} L${right.x},${right.y} Z`;
}

/** From the left end at 0 % via the top to the right end at 100 %. */
export const angleOf = (percent: number): number => -90 + (percent / 100) * 180;
