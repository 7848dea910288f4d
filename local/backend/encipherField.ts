import { createCipheriv } from 'node:crypto';
import type { Settings } from '../../src/foundation/settings/form.ts';

/** Encrypts a field as the backend does it for node addresses and login secrets. */
export function encipherField(text: string, { SERVER_FIELD_KEY, SERVER_FIELD_IV }: Settings): string {
  const cipher = createCipheriv('aes-256-ctr', SERVER_FIELD_KEY, SERVER_FIELD_IV);
  return Buffer.concat([cipher.update(text, 'utf8'), cipher.final()]).toString('hex');
}
