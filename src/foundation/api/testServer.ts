/** For tests: an HTTP server that stands in for all services of the app. */
import { createServer } from 'node:http';

export interface Asked {
  method: string;
  path: string;
  query: Record<string, string>;
  authorization: string | undefined;
  body: unknown;
}

interface Reply {
  /** HTTP status */
  status?: number;
  /** JSON, or plain text if it is a string. */
  body?: unknown;
  /** The answer is delayed until this has ended. */
  after?: Promise<unknown>;
}

type Answerer = (asked: Asked) => Reply;

export interface TestServer {
  /** The requests that it got, oldest first. */
  asked: Asked[];
  answer: (answerer: Answerer) => void;
  /** Answers everything with a successful envelope. */
  give: (data: unknown) => void;
  close: () => void;
}

export async function startTestServer(): Promise<TestServer> {
  const asked: Asked[] = [];
  let answerer: Answerer = () => ({ status: 404, body: 'Nothing here' });

  const server = createServer((request, response) => {
    let text = '';
    request.on('data', (part) => (text += part));
    request.on('end', async () => {
      const { pathname, searchParams } = new URL(request.url ?? '/', 'http://test');
      const question: Asked = {
        method: request.method ?? '',
        path: pathname,
        query: Object.fromEntries(searchParams),
        authorization: request.headers.authorization,
        body: text ? JSON.parse(text) : undefined,
      };
      asked.push(question);
      const { status = 200, body, after } = answerer(question);
      await after;
      response.writeHead(status).end(typeof body === 'string' ? body : JSON.stringify(body));
    });
  });
  await new Promise<void>((ready) => server.listen(0, '127.0.0.1', ready));
  const address = server.address();
  if (typeof address !== 'object' || !address) throw new Error('The server has no port');
  process.env.EXPO_PUBLIC_WORLD = `http://127.0.0.1:${address.port}`;

  const answer = (next: Answerer): void => void (answerer = next);
  return {
    asked,
    answer,
    give: (data) => answer(() => ({ body: { status: 200, data } })),
    close: () => {
      server.closeAllConnections();
      server.close();
    },
  };
}
