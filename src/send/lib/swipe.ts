/** The rules of the swipe control. All lengths are points; distances are those of the knob from where it rests. */
interface Track {
  width: number;
  knob: number;
}

/** How near to an end counts as there, as a part of the width. */
const endZone = 0.15;

/** How far the knob can go. */
export const travelOf = ({ width, knob }: Track): number => Math.max(0, width - knob);

/** Where a finger takes the knob. */
export const dragged = (track: Track, from: number, by: number): number =>
  Math.min(travelOf(track), Math.max(0, from + by));

/** Where a released knob goes. Between the two ends it stays. */
export function settled(track: Track, distance: number): number {
  const zone = track.width * endZone;
  if (distance < zone) return 0;
  return distance > travelOf(track) - zone ? travelOf(track) : distance;
}
