import { createHmac, randomBytes, randomUUID } from 'node:crypto';
import { madeUp } from '../madeUp.ts';
import { Refusal } from '../refusal.ts';

export interface Profile {
  readonly id: string;
  /** Spelled as in the first request. */
  readonly walletAddress: string;
  readonly username?: string;
  readonly governancePoints: number;
  readonly governancePointsIssued: number;
  readonly createdAt: string;
  /** The nonce that the next login must sign. */
  nonce: string;
}

const hour = 3_600_000;
const newNonce = (): string => randomBytes(8).toString('hex');
const encoded = (value: object): string => Buffer.from(JSON.stringify(value)).toString('base64url');

/** The text that a login signs. */
const loginText = (site: string, address: string, nonce: string): string =>
  [
    'Welcome to VEXA!',
    `Click to sign in and accept the VEXA Terms of Service: ${site}`,
    'This request will not trigger a blockchain transaction or cost any gas fees.',
    'Your authentication status will reset after 1 hour.',
    `Wallet address:\n${address}`,
    `Nonce:\n${nonce}`,
  ].join('\n\n');

/** User profiles. Every address has one, and logs in with a signature. */
export function openPeople(site: string) {
  const profiles = new Map<string, Profile>();
  const secret = randomBytes(32);
  const seal = (text: string): string => createHmac('sha256', secret).update(text).digest('base64url');

  function profileOf(walletAddress: string, username?: string, governancePoints = 0): Profile {
    const known = profiles.get(walletAddress.toLowerCase());
    const profile = known ?? {
      id: randomUUID(),
      walletAddress,
      username,
      governancePoints,
      governancePointsIssued: governancePoints,
      createdAt: new Date().toISOString(),
      nonce: newNonce(),
    };
    profiles.set(walletAddress.toLowerCase(), profile);
    return profile;
  }

  return {
    /** The profile, with its address spelled as in the request. */
    profile: (walletAddress: string): Profile => ({ ...profileOf(walletAddress), walletAddress }),
    named: (name: string, points: number): Profile => profileOf(madeUp.evm(`governance ${name}`), name, points),
    /** A user without a name. */
    nameless: (): Profile => profileOf(madeUp.evm('governance nobody')),

    /** Returns a token that is valid for an hour. Each signature can be used once. */
    async login(address: string, signature: string): Promise<string> {
      const profile = profileOf(address);
      const { recoverMessageAddress } = await import('viem');
      const message = loginText(site, address, profile.nonce);
      const signer = await recoverMessageAddress({ message, signature: signature as `0x${string}` }).catch(() => '');
      if (signer.toLowerCase() !== address.toLowerCase()) throw new Refusal(401, 'Invalid signature');
      profile.nonce = newNonce();
      const now = Math.floor(Date.now() / 1000);
      const claims = { sub: profile.id, iat: now, exp: now + hour / 1000 };
      const text = `${encoded({ alg: 'HS256', typ: 'JWT' })}.${encoded(claims)}`;
      return `${text}.${seal(text)}`;
    },

    /** The owner of a token; undefined if it is invalid or expired. */
    byToken(token = ''): Profile | undefined {
      const [head = '', claims = '', signature] = token.split('.');
      if (seal(`${head}.${claims}`) !== signature) return undefined;
      const { sub, exp } = JSON.parse(Buffer.from(claims, 'base64url').toString()) as { sub: string; exp: number };
      return exp * 1000 > Date.now() ? [...profiles.values()].find(({ id }) => id === sub) : undefined;
    },
  };
}

export type People = ReturnType<typeof openPeople>;
