/*
 * Serves a web page on which a person connects a wallet to a dApp and sends it example requests.
 * The handler's closure keeps the dApp, the current invitation, the connected account and the
 * answers. Buttons post an action that changes this state and redirects back to the page. Wallet
 * replies arrive later and only update the state, which the page shows when it next reloads
 * itself, every three seconds.
 */
import { encodeQR } from 'qr';
import { escapeHtml, htmlPage } from '../html.ts';
import type { Handler } from '../httpServer.ts';
import type { Dapp } from './dapp.ts';
import { examples } from './requests.ts';

/**
 * When a request expires, the library reports it, but also throws an error that nobody can catch. That must not end the
 * whole world.
 */
function outliveExpiry(error: unknown): void {
  // Once a listener is registered, Node no longer ends the process for unhandled rejections.
  // Throwing again keeps that behaviour for all other errors.
  if (!(error instanceof Error && /^(Proposal|Request) expired/.test(error.message))) throw error;
}

/** Page of a dApp for manual tests of the wallet. All visitors share the same dApp. */
export function dappPage(worldUrl: string): Handler {
  // Holds the promise, not the dApp, so that visits during loading share one client.
  let dapp: Promise<Dapp> | undefined;
  let uri = '';
  let account = '';
  const asked: { readonly name: string; answer: string }[] = [];

  // Lazy loading: the library is loaded on the first visit.
  const open = () => (dapp ??= import('./dapp.ts').then(({ openDapp }) => openDapp(worldUrl, { site: worldUrl })));

  async function invite(): Promise<void> {
    // Removing the listener first keeps it registered once, however many invitations follow.
    process.off('unhandledRejection', outliveExpiry).on('unhandledRejection', outliveExpiry);
    const invitation = await (await open()).invite();
    // Clearing the account brings the code back in place of the request buttons.
    [uri, account] = [invitation.uri, ''];
    // Not awaited, since the user may take minutes to scan the code.
    invitation.connected.then(
      (address) => (account = address),
      (error: unknown) => asked.unshift({ name: 'Connection', answer: wordsOf(error) }),
    );
  }

  async function ask(name: string): Promise<void> {
    const request = examples(account)[name];
    if (!request) return;
    // The list keeps this same object, so the dots turn into the answer when the wallet replies.
    const entry = { name, answer: '…' };
    asked.unshift(entry);
    (await open()).ask(request.method, request.params).then(
      (result) => (entry.answer = String(result)),
      (error: unknown) => (entry.answer = wordsOf(error)),
    );
  }

  return async ({ method }, path, query) => {
    if (method === 'POST') {
      await (path === '/ask' ? ask(query.get('name') ?? '') : invite());
      // With 303 the browser fetches the page by GET, so the automatic reload doesn't repeat the
      // action.
      return new Response(null, { status: 303, headers: { location: '/pages/dapp' } });
    }
    if (!uri) await invite();
    const answers = asked.map(({ name, answer }) => `<li><b>${escapeHtml(name)}</b> ${escapeHtml(answer)}</li>`);
    return htmlPage(
      'Souq',
      `<meta http-equiv="refresh" content="3"><h1>Souq</h1>
      ${account ? requestButtons(account) : invitationCode(uri)}
      <ul>${answers.join('')}</ul>`,
    );
  };
}

const button = (action: string, text: string): string =>
  `<form method="post" action="/pages/dapp/${escapeHtml(action)}"><button>${escapeHtml(text)}</button></form>`;

const invitationCode = (uri: string): string => {
  // The URI has a query of its own, which would otherwise split the link's parameters.
  const link = `?link=${encodeURIComponent(uri)}`;
  return `<p>Connect your wallet: scan this code, or open the app with it:
    <a href="http://127.0.0.1:8081/${link}" target="wallet">that of npm start</a>,
    <a href="/${link}" target="wallet">the built one</a>.</p>
  ${encodeQR(uri, 'svg')}<p><code>${escapeHtml(uri)}</code></p>${button('invite', 'Another code')}`;
};

const requestButtons = (account: string): string =>
  `<p>Connected: ${escapeHtml(account)}</p>
  ${Object.keys(examples(account))
    .map((name) => button(`ask?name=${encodeURIComponent(name)}`, name))
    .join('')}
  ${button('invite', 'Connect again')}`;

/**
 * Errors from the wallet can be plain objects with a code and a message, which `String` alone
 * would show as "[object Object]".
 */
const wordsOf = (error: unknown): string =>
  typeof error === 'object' && error !== null && 'message' in error ? String(error.message) : String(error);
