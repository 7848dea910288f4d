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
  touching(top: number, bottom: number, count: number): { from: number; to: number } {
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
