const longest = 12;

/** The code is in one of three fields, or is the whole query. */
function codeOf(query: string): string | undefined {
  const fields = new URLSearchParams(query);
  const named = fields.get('referrer') || fields.get('referralCode') || fields.get('referrer_code');
  const code = (named || (query.includes('=') ? '' : query)).trim().toLowerCase();
  return code.length <= longest ? code || undefined : undefined;
}

const queryOf = (text: string): string | undefined => /\?([^?#]*)/.exec(text)?.[1];

/** The referral code in a link's query. */
export const linkCode = (link: string | null): string | undefined => codeOf(queryOf(link ?? '') ?? '');

/** The referral code in a typed or pasted text, or in the app store's install referrer. */
export const textCode = (text: string): string | undefined => codeOf(queryOf(text) ?? text.trim());
