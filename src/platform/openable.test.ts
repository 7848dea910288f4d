/*
 * Checks that a scheme matches in any letter case, while a leading space or an empty text leaves
 * no scheme and is refused.
 */
import { expect, test } from 'vitest';
import { assertOpenable } from './openable';

test.each(['https://a.example/b', 'HTTP://a.example', 'mailto:a@b.example', 'zemra://swap', 'wc:abc@2?relay'])(
  'opens %s',
  (url) => expect(() => assertOpenable(url)).not.toThrow(),
);

test.each(['javascript:alert(1)', ' javascript:alert(1)', 'intent://x#Intent;end', 'file:///etc/hosts', 'data:,x', ''])(
  'refuses "%s"',
  (url) => expect(() => assertOpenable(url)).toThrow('may not be opened'),
);
