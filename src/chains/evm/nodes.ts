import { RpcRequestError } from 'viem';
import { getHttpRpcClient } from 'viem/utils';
import { NoAnswerError } from '../noAnswer';
import { errorWording, isNodeTrouble } from './errors';

/** How long to wait for one node, in ms: a dead one must not hold up a payment. */
const patience = 4000;
/** How long for the last one: on a slow connection all nodes are slow. */
const lastPatience = 12_000;

/** HTTP statuses and JSON-RPC codes with which a node refuses any request of ours. */
const refusals = new Set([401, 403, 429, 502, 503, 504, -32005, -32007]);

export interface Question {
  method: string;
  params?: unknown;
}

interface NodeError {
  code: number;
  message: string;
  data?: unknown;
}

interface Node {
  http: ReturnType<typeof getHttpRpcClient>;
  /** It was checked to serve this chain. */
  proven: boolean;
}

/**
 * Sends requests to the nodes of a chain, with failover. A node that is dead, slow, overloaded or answers nonsense
 * makes way for the next one, which stays in use until it fails in turn. A node that serves another chain is a wrong
 * setting, so the request fails. A transaction goes to one node at a time: the caller must know of a lost answer, as
 * that node may have accepted what the next one rejects. His next attempt goes to the next node.
 *
 * An error that can be the node's own fault makes way, too. If no other node knows better, it is the answer, and the
 * node stays in use.
 */
export function chainNodes(chainId: number, urls: readonly string[]): (question: Question) => Promise<unknown> {
  const nodes = urls.map((url): Node => ({ http: getHttpRpcClient(url), proven: false }));
  let inUse = 0;
  /** The last transaction for which a node gave no answer or no verdict, and the node that gets it next. */
  let unanswered: { transaction: string; next: number } | undefined;

  async function prove(node: Node, timeout: number): Promise<void> {
    if (node.proven) return;
    const id = Number(await askNode(node, { method: 'eth_chainId' }, timeout));
    if (id !== chainId) throw new Error(`A node of chain ${chainId} serves chain ${id}`);
    node.proven = true;
  }

  return async (question) => {
    const transaction = question.method === 'eth_sendRawTransaction' ? JSON.stringify(question.params) : undefined;
    const first = transaction && unanswered?.transaction === transaction ? unanswered.next : inUse;
    let fault: unknown;
    for (const [turn] of nodes.entries()) {
      const index = (first + turn) % nodes.length;
      const node = nodes[index];
      if (!node) break;
      const timeout = turn === nodes.length - 1 && !fault ? lastPatience : patience;
      let isAsked = false;
      try {
        await prove(node, timeout);
        if (!fault) inUse = index;
        isAsked = true;
        const answer = await askNode(node, question, timeout);
        // An empty answer doesn't tell whether the node accepted it.
        if (transaction && !answer) throw new NoAnswerError();
        if (fault) inUse = index;
        return answer;
      } catch (error) {
        const isUnanswered = error instanceof NoAnswerError;
        if (isUnanswered) node.proven = false;
        if (transaction && isAsked) {
          const next = (index + 1) % nodes.length;
          if (isUnanswered || isNodeTrouble(error)) unanswered = { transaction, next };
          throw error;
        }
        if (!isUnanswered && !mayBeOwnFault(error)) throw error;
        if (!isUnanswered) fault = error;
      }
    }
    throw fault ?? new NoAnswerError();
  };
}

/**
 * Whether an error can be the node's own fault. A revert never is, though some nodes call it an "internal error": those
 * name it, or add its data.
 */
function mayBeOwnFault(error: unknown): boolean {
  const wording = errorWording(error);
  const data = error instanceof Error && 'data' in error ? JSON.stringify(error.data) : '';
  const isRevert = /revert/i.test(wording) || /revert|"0x/i.test(data);
  return !isRevert && (isNodeTrouble(error) || /header not found/i.test(wording));
}

/** The library's errors contain the node's URL, and with it our access key: they must not leave this function. */
async function askNode(node: Node, question: Question, timeout: number): Promise<unknown> {
  let error: NodeError | undefined;
  try {
    const answer: { result?: unknown; error?: NodeError } = await node.http.request({ body: question, timeout });
    if (!answer.error) return answer.result;
    error = answer.error;
  } catch (failure) {
    if (failure instanceof RpcRequestError && !refusals.has(failure.status ?? 0)) {
      error = { code: failure.code, message: failure.details, data: failure.data };
    }
  }
  if (!error || refusals.has(error.code)) throw new NoAnswerError();
  throw Object.assign(new Error(error.message), { code: error.code, data: error.data });
}
