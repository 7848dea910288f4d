const longest = 12;

/** A code stands under one of three names, or alone. Anything else in a query is none. */
function codeOf(query: string): string | undefined {
  const fields = new URLSearchParams(query);
  const named = fields.get('referrer') || fields.get('referralCode') || fields.get('referrer_code');
  const code = (named || (query.includes('=') ? '' : query)).trim().toLowerCase();
  return code.length <= longest ? code || undefined : undefined;
}

const queryOf = (text: string): string | undefined => /\?([^?#]*)/.exec(text)?.[1];

/** The referral code that a link carries in its query. */
export const linkCode = (link: string | null): string | undefined => codeOf(queryOf(link ?? '') ?? '');

/** The referral code in what somebody typed or pasted, or the app store told. */
export const textCode = (text: string): string | undefined => codeOf(queryOf(text) ?? text.trim());
