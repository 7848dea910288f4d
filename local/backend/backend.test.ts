/*
 * Runs the mock backend through the requests of the app: registration, balances, history, tokens,
 * NFTs, prices and social login. One world, with its chains and its clock, serves the whole run
 * together with one registered phone, so a test can see what earlier ones did. The exact ETH
 * balance is therefore read before any payment is sent, and tests that hold blocks or stop the
 * clock undo this at their end. Some helpers read through the backend while others talk to a
 * chain's node directly, which lets the tests compare the two sides.
 */
import { encodeFunctionData, parseAbi } from 'viem';
import { privateKeyToAccount } from 'viem/accounts';
import { afterAll, beforeAll, describe, expect, test } from 'vitest';
import { getChainId } from '#/foundation/config';
import { decryptProviders, decryptZemraServer } from '#/foundation/crypto/serverFields';
import { CoinType } from '#/foundation/enums';
import { production } from '#/foundation/settings/production';
import { chain } from '#/foundation/store/sections/chain';
import type { AllUserTokens, HistoryItem, NftItem, UserToken } from '#/foundation/types';
import { pictures as picturesAt } from '../tokens.ts';
import { startWorld, type World } from '../world.ts';
import { backendClient } from './testClient.ts';

/**
 * The key is fixed, so the EVM address is the same in every run, and `send` can sign for the very
 * wallet that the backend has funded.
 */
const account = privateKeyToAccount(`0x${'1'.repeat(64)}`);
/**
 * The backend recognises a registered wallet by `masterPubKey`. The other fields are its
 * addresses, one for each family of chains.
 */
const wallet = {
  masterPubKey: '03c2f5cc3c8e4d28434c3ef600715ca53bb84825cf39a29e10446a4a49bdef96f8',
  evm: account.address,
  btc: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
  svm: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
};

/**
 * Both are set in `beforeAll`, which runs after the `describe` bodies and the `test.each` table
 * have been evaluated. Read them only inside tests, or in helpers that tests call.
 */
let world: World;
let backend: ReturnType<typeof backendClient>;
beforeAll(async () => {
  world = await startWorld();
  backend = backendClient(world);
  // Without this registration, the requests for user data below would be refused.
  await backend.register('phone 1', [wallet]);
});
afterAll(() => world.close());

/**
 * Flattens the enabled tokens of all returned wallets. Metals come in a separate list,
 * `userEnabledRWAs`, so they don't appear here.
 */
const holdings = async (): Promise<readonly UserToken[]> => {
  const params = { walletsInfo: [wallet], version: 4 };
  const { userWalletsTokens } = await backend.get<AllUserTokens>('/user/token', params);
  return userWalletsTokens.flatMap(({ userEnabledTokens }) => userEnabledTokens);
};
/**
 * Gives `undefined` if the wallet doesn't show the token, as opposed to '0' for one that is shown
 * but empty. The token tests depend on this difference.
 */
const balance = async (symbol: string, blockChain: number) =>
  (await holdings()).find((token) => token.symbol === symbol && token.blockChain === blockChain)?.bal;

/**
 * Calls a node without going through the backend. Only `result` is read: a JSON-RPC error has
 * none, so it shows up as `undefined` and not as an exception.
 */
async function rpc<Result>(node: string, method: string, ...params: unknown[]): Promise<Result> {
  const body = JSON.stringify({ jsonrpc: '2.0', id: 1, method, params });
  const response = await fetch(node, { method: 'POST', body });
  return ((await response.json()) as { result: Result }).result;
}

const friend = '0x6Fac4D18c912343BF86fa7049364Dd4E424Ab9C0';

/** Signs for Ethereum and sends, as the app does. */
async function send(payment: { to: `0x${string}`; value?: bigint; data?: `0x${string}` }): Promise<string> {
  const node = `${world.url}/evm/1`;
  // 'latest' counts only mined transactions. While blocks are held, a second payment would get the
  // same nonce as the first, so send just one in that time.
  const nonce = Number(await rpc<string>(node, 'eth_getTransactionCount', wallet.evm, 'latest'));
  // At most 100,000 gas at 10 gwei are paid, which is 0.001 ETH. The wallet's 0.08 ETH cover this
  // and the payment of 0.01 ETH below.
  const fees = { gas: 100_000n, maxFeePerGas: 10n ** 10n, maxPriorityFeePerGas: 10n ** 9n };
  return rpc(node, 'eth_sendRawTransaction', await account.signTransaction({ chainId: 1, nonce, ...fees, ...payment }));
}

describe('registration', () => {
  test('funds a wallet once, and reads balances from the chains', async () => {
    expect(await balance('KOVA', CoinType.SMARTCHAIN)).toBe('750');
    expect(await balance('USDT', CoinType.SOLANA)).toBe('200');
    expect(await balance('BTC', CoinType.BITCOIN)).toBe('0.0025');

    // Registering again must not add funds. The 5 wei that follow are the only change, so 0.08 ETH
    // become exactly 0.080000000000000005. This also shows that the balance is read from the
    // chain, and that no digits are lost on the way.
    await backend.register('phone 1', [wallet]);
    await world.fundEvm(1, wallet.evm, 5n);
    expect(await balance('ETH', CoinType.ETHEREUM)).toBe('0.080000000000000005');
  });

  // The wallet id depends on the wallet and not on the phone, whereas the account id belongs to
  // the phone. A second client with the same wallet tells the two apart.
  test('gives a wallet the same id everywhere, and each phone an account and a token', async () => {
    const here = await backend.register('phone 1', [wallet]);
    const there = await backendClient(world).register('phone 2', [wallet]);
    expect(there.userWalletId).toEqual(here.userWalletId);
    expect(there.userDeviceId.userAccountId.accountId).not.toBe(here.userDeviceId.userAccountId.accountId);
    expect(here.userDeviceId.callSecret).toHaveLength(12);
  });

  test('is required by all endpoints with user data', async () => {
    const stranger = backendClient(world);
    await expect(stranger.get('/user/contacts')).rejects.toThrow('Forbidden');
    // A registered phone that asks for a wallet it hasn't registered gets an empty list, not a
    // refusal, because the backend filters the wallets by `masterPubKey`.
    const unregistered = { walletsInfo: [{ ...wallet, masterPubKey: 'another' }] };
    expect(await backend.get('/user/token', unregistered)).toMatchObject({ userWalletsTokens: [] });
  });
});

test.each([
  { environment: '', isStaging: false },
  { environment: '/staging', isStaging: true },
] as const)(
  'the app can decrypt the node addresses of "$environment", and each node serves the right chain',
  async ({ environment, isStaging }) => {
    // This client never registers, so the chain list must be open to everyone. The node addresses
    // arrive encrypted, and a wrong key for either environment would fail here.
    const chains = decryptProviders(await backendClient(world, environment).get('/supported/chains/wallet'));
    // A reducer called without a state returns its initial one, which holds the chains that the
    // app knows before it has loaded any.
    const builtIn = chain(undefined, { type: 'start' }).allChainSupported;
    for (const { chainValueForMob, name, nativeTokenSymbol } of builtIn)
      expect(chains).toContainEqual(expect.objectContaining({ chainValueForMob, name, nativeTokenSymbol }));
    const ids = chains.map(({ chainId }) => chainId);
    // Compares the whole list in order, so each chain needs the id that the app itself derives for
    // this environment.
    expect(ids).toEqual(chains.map((chain) => getChainId(chain.chainValueForMob, isStaging)));
    const nodes = chains
      .filter(({ isEvmChain }) => isEvmChain)
      .flatMap(({ chainId, providers = [] }) => providers.map(({ provider }) => ({ chainId, provider })));
    // Nodes answer in hexadecimal, such as '0x38', which `Number` turns into 56. `Promise.all`
    // keeps the order, so answers and nodes can be compared by position.
    const asked = await Promise.all(nodes.map(({ provider }) => rpc<string>(provider, 'eth_chainId')));
    expect(asked.map(Number)).toEqual(nodes.map(({ chainId }) => chainId));
    // Eight EVM chains have two addresses each. Without this count, an empty list of nodes would
    // pass the comparison above.
    expect(asked).toHaveLength(2 * 8);
  },
);

describe('history', () => {
  const walletAddresses = (['evm', 'btc', 'svm'] as const).map((chainType) => ({
    walletAddress: wallet[chainType],
    chainType,
  }));
  // The filters are spread last, so a test can replace any default, for example the page size of
  // 15 with 8.
  const history = async (filters: object = {}) => {
    const params = { version: 2, walletAddresses, pageNumber: 0, pageSize: 15, ...filters };
    return (await backend.get<{ history: HistoryItem[] }>('/transaction/history', params)).history;
  };

  test('a payment reported by the app is pending until the chain confirms it', async () => {
    // With blocks held on chain 1, the payment stays unconfirmed for as long as the test needs to
    // see it as pending.
    await world.holdBlocks(1, true);
    // 10 ** 16 wei are 0.01 ETH, the amount that the record below reports.
    const txHash = await send({ to: friend, value: 10n ** 16n });

    // The native coin has a placeholder address: "dead", zeros, and the coin type 60 at the end,
    // 40 digits in all.
    const token = (await holdings()).find(({ address }) => address.endsWith('dead'.padEnd(38, '0') + '60'));
    const insertionSecret = production(world.url).BTC_INSERT_SECRET;
    const record = {
      tokenId: token?.id,
      walletAddress: wallet.evm,
      txHash,
      fromAddr: wallet.evm,
      toAddr: friend,
      amount: '0.01',
      insertionSecret,
      gasFeeTokenId: token?.id,
      type: 'TRANSFER',
    };
    const insert = () => backend.post('/transaction/history/bulk/insert', { insertionSecret, bulkTxns: [record] });
    // The world's clock may be behind the real time.
    world.clock.advance(-600_000);
    await insert();
    // The app may report a payment twice. The list expected below has exactly one entry, so the
    // second report must not add another.
    await insert();

    const outgoing = { transferType: 'OUTGOING' };
    const told = { txHash, toAddr: friend, amount: '0.01', symbol: 'ETH', gasFeeTokenId: { decimals: 18 } };
    expect(await history(outgoing)).toMatchObject([{ ...told, status: 'PENDING' }]);
    await world.holdBlocks(1, false);
    // The block confirms the payment. The same record has to change its status, with no new report
    // from the app.
    await world.mine(1);
    expect(await history(outgoing)).toMatchObject([{ ...told, status: 'CONFIRMED' }]);
    // It is newer than all payments found on the chains.
    expect((await history())[0]).toMatchObject(told);
    // Undoes the shift of ten minutes, since later tests share this clock.
    world.clock.advance(600_000);
  });

  test('also lists payments found on the chains, and filters them', async () => {
    const tokens = await holdings();
    // Looks up the token's address first, because the history is filtered by address and chain
    // family and not by symbol.
    const received = async (symbol: string, blockChain: number, filters = {}) => {
      const token = tokens.find((one) => one.symbol === symbol && one.blockChain === blockChain);
      const chainType = blockChain === CoinType.BITCOIN ? 'btc' : blockChain === CoinType.SOLANA ? 'svm' : 'evm';
      const tokenAddr = { tokenAddress: token?.address, chainType };
      return (await history({ tokenAddr, transferType: 'INCOMING', ...filters })).map(({ amount }) => amount);
    };
    expect(await received('KOVA', CoinType.SMARTCHAIN)).toEqual(['750']);
    expect(await received('BNB', CoinType.SMARTCHAIN)).toEqual(['0.2']);
    expect(await received('BTC', CoinType.BITCOIN)).toEqual(['0.0025']);
    expect(await received('SOL', CoinType.SOLANA)).toEqual(['1.2']);
    expect(await received('USDT', CoinType.SOLANA)).toEqual(['200']);
    // The same request without dates has just found one payment, so the empty result comes from
    // the date filter.
    expect(await received('USDT', CoinType.SOLANA, { fromDate: '2020-01-01', toDate: '2020-12-31' })).toEqual([]);

    // No id may occur on both pages. More than 8 entries in total prove that the second page isn't
    // empty, as otherwise the check for duplicates would mean little.
    const pages = await Promise.all([0, 1].map((pageNumber) => history({ pageNumber, pageSize: 8 })));
    expect(new Set(pages.flat().map(({ id }) => id)).size).toBe(pages.flat().length);
    expect(pages.flat().length).toBeGreaterThan(8);
  });
});

describe('tokens', () => {
  test('the catalogue has pages without duplicates, and lists metals separately', async () => {
    const load = async (params: object) =>
      (await backend.get<{ tokens: UserToken[] }>('/supported/tokens', { version: 2, ...params })).tokens;
    const pages = await Promise.all([0, 1, 2].map((pageNumber) => load({ pageNumber, pageSize: 50 })));
    const ids = pages.flat().map(({ id }) => id);
    expect(pages[1]).toHaveLength(50);
    expect(new Set(ids).size).toBe(ids.length);
    // Metals have to be asked for with `isCommodityToken`. The id found this way must be missing
    // from the ordinary pages loaded above.
    const silver = await load({ searchValue: 'silver', blockChain: 60, isCommodityToken: true });
    expect(silver.map(({ symbol }) => symbol)).toEqual(['AGS']);
    expect(ids).not.toContain(silver[0]?.id);
  });

  test('finds an unlisted token by its address, adds it and switches it off', async () => {
    const sabr = world.tokens.find(({ symbol }) => symbol === 'SABR');
    const variables = { tokenAddress: sabr?.address, blockChain: 60, walletAddress: wallet.evm };
    const { data } = await backend.graphql(
      `mutation ($tokenAddress: String!, $blockChain: Int!, $walletAddress: String!) {
        AddCustomToken(tokenAddress: $tokenAddress, blockChain: $blockChain, walletAddress: $walletAddress) { tokenType }
      }`,
      variables,
    );
    expect(data).toEqual({ AddCustomToken: { tokenType: 'CUSTOM' } });
    // '0' means that the token is now shown, though the wallet owns none. After it is disabled, it
    // is gone from the list, hence `undefined`.
    expect(await balance('SABR', 60)).toBe('0');
    // Sends the wallet address in lower case, while it was added with the mixed case of its
    // checksum. Both must lead to the same wallet.
    await backend.put('/user/token/disable', { ...variables, walletAddress: wallet.evm.toLowerCase() });
    expect(await balance('SABR', 60)).toBeUndefined();
  });
});

test('a new wallet has NFTs of each kind, until it sends them away', async () => {
  const pictures = async () =>
    (await backend.get<{ nfts: NftItem[] }>('/supported/addresses/nfts', { walletsInfo: wallet })).nfts;
  // The order matters: the ERC721 piece comes first and is the one sent away, and the rest is
  // compared as a whole afterwards.
  const [single, ...others] = await pictures();
  expect(single).toMatchObject({ tokenType: 'ERC721', quantity: 1 });
  expect(others).toMatchObject([{ tokenType: 'ERC1155', quantity: 5 }, { quantity: 1 }]);

  const transferFrom = parseAbi(['function transferFrom(address from, address to, uint256 tokenId)']);
  const args = [wallet.evm, friend, BigInt(single?.tokenId ?? 0)] as const;
  // The wallet owns the piece and signs itself, so `transferFrom` needs no approval beforehand.
  await send({ to: picturesAt.single, data: encodeFunctionData({ abi: transferFrom, args }) });
  expect(await pictures()).toEqual(others);
});

test('prices change only while the clock of the world runs', async () => {
  const key = production(world.url).ZOVOZIZ_TOKENS_QL_AUTH;
  const price = async () => {
    const query = '{ CryptoTokens(symbol: "KOVA,BTC") { symbol price } }';
    return (await backend.graphql<{ CryptoTokens: { price: number }[] }>(query, undefined, key)).data?.CryptoTokens;
  };
  // With the clock stopped, two requests in a row must give equal prices. Otherwise the time
  // between them could change the result.
  world.clock.stop(true);
  const before = await price();
  expect(await price()).toEqual(before);
  // Moves the stopped clock by one hour, which is enough for the prices to differ.
  world.clock.advance(60 * 60 * 1000);
  expect(await price()).not.toEqual(before);
  world.clock.stop(false);
});

test('a social login ends on a page with the secret of that account', async () => {
  const signIn = async (name: string) => {
    const start = await fetch(`${world.url}/api/user/twitter`);
    // The form's target is taken from the page, as a browser would do, and the name is then added
    // as its query.
    const back = /action="([^"]+)"/.exec(await start.text())?.[1] ?? '';
    const end = await (await fetch(`${world.url}${back}?name=${name}`)).text();
    // Parsed as in the app: from the first ">{" to the next "}<".
    const text = end.slice(end.indexOf('>{') + 1, end.indexOf('}<', end.indexOf('>{')) + 1);
    const { data } = JSON.parse(text) as { data: { userInfo: { secretKey: string } } };
    return decryptZemraServer(data.userInfo.secretKey);
  };
  // The secret must depend on the name alone: signing in again gives the same 32 hexadecimal
  // digits, another name gives different ones.
  const secret = await signIn('amina');
  expect(secret).toMatch(/^[\da-f]{32}$/);
  expect(await signIn('amina')).toBe(secret);
  expect(await signIn('bilal')).not.toBe(secret);
});
