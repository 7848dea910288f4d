/**
 * The geometry of the swipe control. All lengths are in points; distances are measured from the knob's start position.
 */
interface Track {
  width: number;
  knob: number;
}

/** This near to an end, as a part of the width, the knob snaps to it. */
const endZone = 0.15;

/** The longest distance that the knob can move. */
export const travelOf = ({ width, knob }: Track): number => Math.max(0, width - knob);

/** The knob's distance while a finger drags it. */
export const dragged = (track: Track, from: number, by: number): number =>
  Math.min(travelOf(track), Math.max(0, from + by));

/** The distance at which a released knob comes to rest. Between the two end zones it stays. */
export function settled(track: Track, distance: number): number {
  const zone = track.width * endZone;
  if (distance < zone) return 0;
  return distance > travelOf(track) - zone ? travelOf(track) : distance;
}
