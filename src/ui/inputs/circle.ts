export type CircleDirection = 'top' | 'left' | 'right';

interface Circle {
  count: number;
  radius: number;
  /** Space between two options. */
  gap?: number;
  /** The part of the full circle that the options cover. */
  ratioAllowed?: number;
  direction?: CircleDirection;
}

const turns: Record<CircleDirection, number> = { top: 0, left: -0.5, right: 0.5 };

/** Size of a circular menu's options, and their centres in the square around the circle. */
export function circlePlaces({ count, radius, gap = 4, ratioAllowed = 1, direction = 'top' }: Circle) {
  const arc = 2 * Math.PI * ratioAllowed;
  const step = arc / count;
  const start = turns[direction] * arc - arc + step / 2;
  return {
    size: Math.min(36, radius * step - gap),
    centres: Array.from({ length: count }, (_, index) => {
      const angle = start + index * step;
      return { x: radius + radius * Math.cos(angle), y: radius + radius * Math.sin(angle) };
    }),
  };
}
