/** The service is for phones; a browser runs with the defaults. */
export const loadRemoteConfig = async (
  _defaults: Record<string, boolean | string>,
  _maxAge: number,
): Promise<void> => {};
