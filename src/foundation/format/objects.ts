export const objAdj = {
  /** The number of a record's own keys. */
  len: (record: object | null | undefined): number => Object.keys(record ?? {}).length,
};
