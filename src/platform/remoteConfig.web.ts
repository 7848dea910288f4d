/** Only phones have remote config; browsers use the defaults. */
export const loadRemoteConfig = async (
  _defaults: Record<string, boolean | string>,
  _maxAge: number,
): Promise<void> => {};
