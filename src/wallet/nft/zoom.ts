/** Pinch-to-zoom and pan: computes scale and position from the touches. */
export interface Touch {
  pageX: number;
  pageY: number;
}

export interface Zoom {
  scale: number;
  /** How far its centre has moved. */
  x: number;
  y: number;
}

export const unzoomed: Zoom = { scale: 1, x: 0, y: 0 };

const largest = 4;
const within = (value: number, limit: number) => Math.max(-limit, Math.min(value, limit));

function spread(touches: readonly Touch[]) {
  const [one = { pageX: 0, pageY: 0 }, other = one] = touches;
  return {
    x: (one.pageX + other.pageX) / 2,
    y: (one.pageY + other.pageY) / 2,
    distance: Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY),
  };
}

/** Scale and position after the fingers moved from `from` to `to`. The picture always covers its frame. */
export function zoomBy(
  start: Zoom,
  from: readonly Touch[],
  to: readonly Touch[],
  frame: { width: number; height: number },
): Zoom {
  const [before, now] = [spread(from), spread(to)];
  const growth = before.distance && now.distance ? now.distance / before.distance : 1;
  const scale = Math.max(1, Math.min(start.scale * growth, largest));
  const room = (edge: number) => ((scale - 1) * edge) / 2;
  return {
    scale,
    x: within(start.x + now.x - before.x, room(frame.width)),
    y: within(start.y + now.y - before.y, room(frame.height)),
  };
}
