/*
 * Checks the decryption of backend fields against a fixed ciphertext, and that one broken chain
 * doesn't stop the others.
 */
import { expect, test, vi } from 'vitest';
import { crashReporter } from '#/platform/analytics';
import type { SupportedChain } from '../types';
import { decryptProviders, decryptZemraServer } from './serverFields';

const url = 'https://rpc.example.test/eth';
/**
 * 56 hex digits for the 28 characters of `url`, as CTR mode adds no padding.
 */
const field = '7817291988fc3fa6d47ce89eb8c489a4c31291b4341ec9abdea76073';

test('decrypts a field, and leaves plain text as it is', () => {
  // The address isn't valid hex, so decoding throws and the input is returned.
  expect([field, url, ''].map(decryptZemraServer)).toEqual([url, url, '']);
});

test('decrypts and sorts the nodes of each chain; a broken record stays, and is reported', () => {
  // The stub replaces the real call, so the test reports nothing outside.
  const report = vi.spyOn(crashReporter, 'setAttributes').mockResolvedValue();
  const chain = (chainId: number, priorities?: number[]): SupportedChain => ({
    chainId,
    chainValueForMob: 60,
    name: 'ETHEREUM',
    icon: '',
    isEvmChain: true,
    nativeTokenSymbol: 'ETH',
    providers: priorities?.map((priority) => ({ provider: field, priority })),
  });
  const served = [chain(1, [3, 1, 2]), chain(56)];
  const [first, second] = decryptProviders(served);
  expect(first?.providers).toEqual([1, 2, 3].map((priority) => ({ provider: url, priority })));
  expect(second).toBe(served[1]);
  // The served list keeps its order and its encrypted fields: sorting works on a copy.
  expect(served[0]?.providers?.[0]).toEqual({ provider: field, priority: 3 });
  expect(report).toHaveBeenCalledExactlyOnceWith({
    error: 'Providers Decryption Issue For Chain 56',
    reason: 'The chain has no providers',
  });
});
