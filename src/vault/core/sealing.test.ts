import { expect, test } from 'vitest';
import { decryptionData, encryptionData } from '#/foundation/crypto/cipher';
import { spacedPhrase } from '../../../test/phrase';
import { renewSecrets, sealWallet } from './sealing';
import { wallet } from './testVault';

// Some addresses stem from the text as it was typed. Without its double space, their coins would be lost.
test.each([
  ['with a new passcode', '246802', sealWallet],
  ['with a newer encryption', '135790', renewSecrets],
])('a phrase that is encrypted again %s stays exactly as it was stored', async (_, passcode, encrypt) => {
  const record = wallet({ phrase: encryptionData(spacedPhrase, '135790') });
  const sealed = await encrypt(record, passcode, '135790');
  expect(sealed?.phrase).not.toBe(record.phrase);
  expect(decryptionData(sealed?.phrase, passcode).data).toBe(spacedPhrase);
});
