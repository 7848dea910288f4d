import type { Deployment } from './deployment.ts';
import type { Device } from './devices.ts';
import { Refusal } from './refusal.ts';
import type { Topic } from './topic.ts';

/** Those who have invited others since long before the world began, best first. */
const ranking = { ambassadors: [20_417, 31_902, 18_266, 40_115], simpleReferrals: [44_871, 39_540, 46_002, 27_318] };

/** Nobody has earned anything yet: rewards come with the features that share their fees. */
export function referralTopic({ devices }: Deployment): Topic {
  const invited = ({ account }: Device) =>
    [...devices.accounts.values()].filter(({ invitedBy }) => invitedBy === account.referralCode);
  const rows = (ids: readonly number[]) => ids.map((userAccountId) => ({ userAccountId }));

  return {
    own: {
      'GET /user/referral/stats': (_params, device) => {
        const users = invited(device);
        return {
          referralType: 'SIMPLE',
          referralCode: device.account.referralCode,
          earningSummary: { withdrawableUSD: 0, totalWithdrawnUSD: 0 },
          referredUsers: {
            total: users.length,
            users: users.map(({ id, createdAt }) => ({
              userAccountId: id,
              createdAt: new Date(createdAt).toISOString(),
            })),
          },
          allowAmbReq: true,
        };
      },
      'GET /revenue/leaderboard': () => ({
        ambassadors: rows(ranking.ambassadors),
        simpleReferrals: rows(ranking.simpleReferrals),
      }),
      'GET /revenue/earning/history': () => ({ total: 0, earningHistory: [] }),
      'POST /revenue/earning/withdrawal/request': () => {
        throw new Refusal(400, 'There is nothing to withdraw yet');
      },
    },
  };
}
