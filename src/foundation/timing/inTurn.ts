const last = new Map<string, Promise<unknown>>();

/** A mutex by name: does the work once all earlier work under the same name has ended, well or badly. */
export function inTurn<Result>(name: string, work: () => Promise<Result>): Promise<Result> {
  const result = (last.get(name) ?? Promise.resolve()).then(work);
  last.set(
    name,
    result.catch(() => undefined),
  );
  return result;
}
