import { automationTopic } from './automation.ts';
import { balanceTopic } from './balances.ts';
import { chainTopic } from './chains.ts';
import { contactTopic } from './contacts.ts';
import { countryTopic } from './countries.ts';
import type { Deployment } from './deployment.ts';
import { historyTopic } from './history.ts';
import { nftTopic } from './nfts.ts';
import { notificationTopic } from './notifications.ts';
import { poolTopic } from './pools.ts';
import { portfolioTopic } from './portfolios.ts';
import { priceTopic } from './prices.ts';
import { rampTopic } from './ramp.ts';
import { referralTopic } from './referral.ts';
import { registrationTopic } from './registration.ts';
import { screeningTopic } from './screening.ts';
import { settingsTopic } from './settings.ts';
import { signInTopic } from './signIn.ts';
import { solanaTopic } from './solana.ts';
import { storeTopic } from './store.ts';
import { swapTopic } from './swap.ts';
import { tokenTopic } from './tokens.ts';
import type { Topic } from './topic.ts';

/** All endpoints of the mock backend. A feature has its endpoints in a file of its own, and a line here. */
export const topics: readonly ((deployment: Deployment) => Topic)[] = [
  automationTopic,
  balanceTopic,
  chainTopic,
  contactTopic,
  countryTopic,
  historyTopic,
  nftTopic,
  notificationTopic,
  poolTopic,
  portfolioTopic,
  priceTopic,
  rampTopic,
  referralTopic,
  registrationTopic,
  screeningTopic,
  settingsTopic,
  signInTopic,
  solanaTopic,
  storeTopic,
  swapTopic,
  tokenTopic,
];
