import type { Handler } from '../door.ts';
import type { Deployment } from './deployment.ts';
import type { Caller, Topic } from './topic.ts';

type Execute = (query: string, variables: Record<string, unknown> | undefined, caller: Caller) => Promise<object>;

/** The GraphQL API. Its schema is checked as the real one is, so a document with a mistake fails here first. */
export function graphqlApi(topics: readonly Topic[], { devices, settings }: Deployment): Handler {
  let execute: Promise<Execute> | undefined;
  return async (request) => {
    const token = request.headers.get('authorization');
    const device = devices.byToken(token);
    if (!device && token !== settings().ZOVOZIZ_TOKENS_QL_AUTH) return refuse('Forbidden');
    const { query, variables } = (await request.json()) as { query?: unknown; variables?: Record<string, unknown> };
    if (typeof query !== 'string') return refuse('Must provide a query');
    execute ??= prepare(topics);
    return Response.json(await (await execute)(query, variables, { device }));
  };
}

/** The library takes a while to load, and many worlds are never asked. */
async function prepare(topics: readonly Topic[]): Promise<Execute> {
  const { buildSchema, graphql } = await import('graphql');
  const sources = topics.flatMap((topic) => topic.schema ?? []);
  const schema = buildSchema(['type Query', 'type Mutation', ...sources].join('\n'));
  const rootValue: object = Object.assign({}, ...topics.map(({ fields }) => fields));
  return (source, variableValues, contextValue) => graphql({ schema, source, variableValues, rootValue, contextValue });
}

const refuse = (message: string): Response => Response.json({ errors: [{ message }] });
