/** Blocks from one index up to another, which is excluded. */
export interface Span {
  from: number;
  to: number;
}

/**
 * Adds one block to the rendered ones. Those in view come first, on the side where more are missing. Blocks outside
 * `around` are removed. Returns the same span once everything around the view is rendered.
 */
export function oneBlockMore(drawn: Span, inView: Span, around: Span): Span {
  const goal = inView.from < inView.to ? inView : around;
  const middle = Math.floor((goal.from + goal.to) / 2);
  const isThere = drawn.from < goal.to && drawn.to > goal.from;
  const from = isThere ? Math.max(drawn.from, around.from) : middle;
  const to = isThere ? Math.min(drawn.to, around.to) : middle;
  for (const wanted of [goal, around]) {
    const above = from - wanted.from;
    const below = wanted.to - to;
    if (below > 0 && below >= above) return { from, to: to + 1 };
    if (above > 0) return { from: from - 1, to };
  }
  return from === drawn.from && to === drawn.to ? drawn : { from, to };
}

/** The heights of a list's blocks. Unmeasured ones count as average. */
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

  /** The height of the blocks from one index up to another, which is excluded. */
  between(from: number, to: number): number {
    const { average } = this;
    let total = 0;
    for (let index = from; index < to; index++) total += this.measured[index] ?? average;
    return total;
  }

  /** The blocks between two heights below the list's top. The last one is excluded. */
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
