export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

const margin = 16;
/** Assumed height of a bubble. */
const bubbleHeight = 130;
const fromEdge = 24;

/** The position of a step's tooltip, and of its arrow, which points at the element's middle. */
export function placeBubble(area: Area, window: { width: number; height: number }, above: boolean) {
  const reach = (window.width - 2 * margin) / 2 - 20;
  const middle = area.x + area.width / 2 - window.width / 2;
  return {
    top: above
      ? Math.max(fromEdge, area.y - bubbleHeight - margin)
      : Math.min(area.y + area.height + margin, window.height - bubbleHeight - fromEdge),
    arrow: Math.min(Math.max(middle, -reach), reach),
  };
}
