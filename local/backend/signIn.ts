import { createHash } from 'node:crypto';
import type { Handler } from '../httpServer.ts';
import { encipherField } from './encipherField.ts';
import type { Deployment } from './deployment.ts';
import { htmlPage } from '../html.ts';
import type { Params } from './params.ts';
import type { Topic } from './topic.ts';

const services = { twitter: 'X', google: 'Google', apple: 'Apple' } as const;
type Service = keyof typeof services;

/**
 * Mock of a social login. The backend redirects to the social service's page, which returns the user's name. The last
 * page contains the secret of that account, which is the same at each login.
 */
export function signInTopic({ isStaging, settings, world }: Deployment): Topic {
  const secretOf = (service: string, name: string) =>
    createHash('sha256').update(`${service} account ${name.trim().toLowerCase()}`).digest('hex').slice(0, 32);

  const page = (service: Service) => (params: Params) => {
    if (!params.has('name')) {
      return Response.redirect(`${world.url}/pages/sign-in/${service}${isStaging ? '?staging' : ''}`);
    }
    const secretKey = encipherField(secretOf(service, params.text('name')), settings);
    // The app looks for the first element whose text begins with a brace, so nothing may stand between the two.
    return htmlPage(
      'Signed in',
      `<pre hidden>${JSON.stringify({ data: { userInfo: { secretKey } } })}</pre>
      <p>Signed in. Back to the wallet …</p>
      <script>
        // An app in a browser can't look into a page of another origin.
        if (parent !== window) parent.postMessage(document.documentElement.outerHTML, '*');
      </script>`,
    );
  };

  return {
    open: {
      'GET /user/twitter': page('twitter'),
      'GET /user/google': page('google'),
      'GET /user/apple': page('apple'),
    },
  };
}

/** Mock of the social service's login page. Every name has an account, without a password. */
export const signInPage: Handler = (_request, path, query) => {
  const service = path.slice(1);
  const name = Object.entries(services).find(([id]) => id === service)?.[1];
  if (!name) return new Response('Not found', { status: 404 });
  const backend = query.has('staging') ? '/staging/api' : '/api';
  return htmlPage(
    `Sign in with ${name}`,
    `<h1>Sign in with ${name}</h1>
    <form action="${backend}/user/${service}">
      <label>User name <input name="name" required autofocus autocapitalize="off" autocomplete="off"></label>
      <button>Sign in</button>
    </form>`,
  );
};
