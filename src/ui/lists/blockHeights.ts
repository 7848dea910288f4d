/** Blocks from one index up to, and without, another. */
export interface Span {
  from: number;
  to: number;
}

/** What has to be drawn at once after scrolling: all that is in view, and what is drawn already of the space around it. */
export function drawnAtOnce(drawn: Span, inView: Span, around: Span): Span {
  if (drawn.to <= around.from || drawn.from >= around.to) return inView;
  return {
    from: Math.min(inView.from, Math.max(around.from, drawn.from)),
    to: Math.max(inView.to, Math.min(around.to, drawn.to)),
  };
}

/** The heights of a list's blocks: measured ones as they are, the others as high as those on average. */
export class BlockHeights {
  private readonly measured: number[] = [];
  private sum = 0;
  private known = 0;
  private readonly usual: number;

  constructor(usual: number) {
    this.usual = usual;
  }

  private get average(): number {
    return this.known ? this.sum / this.known : this.usual;
  }

  set(index: number, height: number): void {
    const before = this.measured[index];
    this.sum += height - (before ?? 0);
    this.known += before === undefined ? 1 : 0;
    this.measured[index] = height;
  }

  /** Of the blocks from one index up to, and without, another. */
  between(from: number, to: number): number {
    const { average } = this;
    let total = 0;
    for (let index = from; index < to; index++) total += this.measured[index] ?? average;
    return total;
  }

  /** The blocks that touch the space between two heights below the list's top; the last is not among them. */
  touching(top: number, bottom: number, count: number): Span {
    const { average } = this;
    let from = 0;
    let to = 0;
    let below = 0;
    for (; to < count && below < bottom; to++) {
      below += this.measured[to] ?? average;
      if (below <= top) from = to + 1;
    }
    return { from, to };
  }
}
