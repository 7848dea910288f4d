/*
 * Accepts WebSocket upgrades and answers JSON-RPC calls on them by passing messages between
 * sockets through a mailbox. Each socket gets its own set of methods, bound to it as the member
 * that subscribes and publishes. A published message goes first to the witness and then to the
 * mailbox, which calls back to send it to the subscribed sockets. When a socket closes, its
 * subscriptions end, but its messages stay until they expire.
 */
import { WebSocketServer, type WebSocket } from 'ws';
import type { Upgrade } from '../httpServer.ts';
import { callMethod, readCalls } from '../jsonRpc.ts';
import { createMailbox, type Publication } from './mailbox.ts';

interface Proposal {
  readonly pairingTopic: string;
  readonly sessionProposal: string;
  readonly ttl: number;
}

interface Approval {
  readonly pairingTopic: string;
  readonly sessionTopic: string;
  readonly sessionProposalResponse: string;
  readonly sessionSettlementRequest: string;
  readonly ttl: number;
}

/** Gets each message, with the origin of its sender: browsers send it as a header, others as `?origin=`. */
export type Witness = (message: string, origin: string) => void;

/** Mock of WalletConnect's relay between wallets and dApps. It only sees encrypted messages. */
export function openRelay(witness: Witness = () => {}): { upgrade: Upgrade; close(): void } {
  // Ids of the requests that the relay itself sends. Starting from the clock times 1000 leaves
  // them well below 2 ** 53, so they stay exact as numbers.
  let deliveries = Date.now() * 1000;
  // Filled at the upgrade and read at each publication. Weak keys let an entry go together with
  // its socket.
  const origins = new WeakMap<WebSocket, string>();
  const { subscribe, unsubscribe, leave, messagesFor, ...mailbox } = createMailbox<WebSocket>((socket, id, data) =>
    socket.send(JSON.stringify({ id: ++deliveries, jsonrpc: '2.0', method: 'irn_subscription', params: { id, data } })),
  );
  const publish = (socket: WebSocket, publication: Publication): true => {
    // The witness runs before the delivery, so an exception from it would keep the message from
    // being passed on.
    witness(publication.message, origins.get(socket) ?? '');
    return mailbox.publish(socket, publication);
  };

  const methodsFor = (socket: WebSocket) => ({
    irn_publish: (message: Publication) => publish(socket, message),
    // `every` stops at the first false value, but `publish` returns true, so the whole batch is
    // sent and the answer is true.
    irn_batchPublish: ({ messages }: { messages: Publication[] }) => messages.every((one) => publish(socket, one)),
    irn_subscribe: ({ topic }: { topic: string }) => subscribe(socket, topic),
    irn_batchSubscribe: ({ topics }: { topics: string[] }) => topics.map((topic) => subscribe(socket, topic)),
    irn_unsubscribe: ({ topic }: { topic: string }) => unsubscribe(socket, topic),
    irn_batchUnsubscribe: ({ subscriptions }: { subscriptions: { topic: string }[] }) =>
      subscriptions.every(({ topic }) => unsubscribe(socket, topic)),
    irn_fetchMessages: ({ topic }: { topic: string }) => ({ messages: messagesFor(socket, topic), hasMore: false }),
    irn_batchFetchMessages: ({ topics }: { topics: string[] }) => ({
      messages: topics.flatMap((topic) => messagesFor(socket, topic)),
      hasMore: false,
    }),
    // Clients leave these two steps to the relay: it subscribes the sender, and publishes for him.
    wc_proposeSession({ pairingTopic, sessionProposal, ttl }: Proposal) {
      // The answer to the proposal comes on the pairing topic, so the sender has to listen there.
      // He doesn't get his own proposal, since the mailbox skips the sender.
      subscribe(socket, pairingTopic);
      return publish(socket, { topic: pairingTopic, message: sessionProposal, tag: 1100, ttl });
    },
    wc_approveSession({ pairingTopic, sessionTopic, ttl, ...messages }: Approval) {
      subscribe(socket, sessionTopic);
      // The response goes out on the pairing topic, where the proposer listens, before the
      // settlement goes out on the new session topic. If the proposer subscribes to that topic
      // later, the mailbox still has the settlement for him until the ttl ends.
      publish(socket, { topic: pairingTopic, message: messages.sessionProposalResponse, tag: 1101, ttl });
      return publish(socket, { topic: sessionTopic, message: messages.sessionSettlementRequest, tag: 1102, ttl });
    },
  });

  const server = new WebSocketServer({ noServer: true });
  server.on('connection', (socket) => {
    const methods = methodsFor(socket);
    socket.on('close', () => leave(socket));
    socket.addEventListener('message', ({ data }) => {
      // Text frames arrive as strings. Binary ones are ignored.
      if (typeof data !== 'string') return;
      // Other messages acknowledge a delivery.
      for (const call of readCalls(data)) socket.send(JSON.stringify(callMethod(methods, call)));
    });
  });
  return {
    upgrade(request, socket, head) {
      const { pathname, searchParams } = new URL(request.url ?? '/', 'http://relay');
      // `/relay?projectId=local` is let in. Without a project id, or on another path, the socket
      // is closed without an answer.
      if (pathname.startsWith('/relay') && searchParams.get('projectId')) {
        server.handleUpgrade(request, socket, head, (opened) => {
          // Must be set before the connection is announced, so that the origin is known for the
          // first message. The query parameter wins over the header.
          origins.set(opened, searchParams.get('origin') ?? request.headers.origin ?? '');
          // With `noServer`, ws leaves it to the caller to emit this event, and without it no
          // methods would be attached.
          server.emit('connection', opened, request);
        });
      } else socket.destroy();
    },
    close() {
      // Ends the connections at once, without waiting for the closing handshake of the clients.
      for (const socket of server.clients) socket.terminate();
    },
  };
}
