/**
 * Turns the wording of a failed transaction into a message for the user. The table is searched
 * from the top and the first pattern contained in the wording wins, so a more specific pattern
 * must stand above a broader one.
 */
const messages: readonly [pattern: string, message: string][] = [
  ['insufficient funds', 'BNB balance insufficient to pay for fees'],
  ['UNPREDICTABLE_GAS_LIMIT', 'BNB balance insufficient to pay for fees'],
  ["Can't extend the lock when portal open", 'Extend is disabled when portal is open'],
  ["Can't increase the lock when portal open", 'Topup is disabled when portal is open'],
  ['lock is not expired yet', 'KOVA tokens are still locked'],
  ['no reward to claim', 'No rewards to claim'],
  ['cannot estimate gas', 'Failed to estimate gas'],
  ['not enough ve to vote', 'Not enough vKOVA to vote'],
  ['proposal closed', 'Proposal is now closed'],
];

/** Error message for a failed transaction: our own text if we know its wording, else the revert reason. */
export function refusalText(wording: string): string {
  // Both sides are lowercased for the comparison, so a revert reason taken from here loses its
  // capitals too.
  const said = wording.toLowerCase();
  const known = messages.find(([pattern]) => said.includes(pattern.toLowerCase()))?.[1];
  // The reason ends at the line break, because the dot does not match one.
  return tryLater(known ?? /execution reverted: (.+)/.exec(said)?.[1] ?? 'Something went wrong');
}

export const tryLater = (message: string): string => `${message}. Please try again later.`;
