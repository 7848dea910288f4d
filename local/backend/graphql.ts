/*
 * Serves the app's GraphQL requests from one schema, joined from the parts that the topics bring.
 * A request needs the token of a device or the one from the settings; its query then runs with the
 * device as context. The governance API uses openSchema too, with a schema of its own.
 */
import type { Handler } from '../httpServer.ts';
import type { Deployment } from './deployment.ts';
import type { Caller, Topic } from './topic.ts';

type Variables = Record<string, unknown> | undefined;
export type Execute<Context> = (query: string, variables: Variables, context: Context) => Promise<object>;

/** Mock of the GraphQL API. Queries are validated against the schema, so one with a mistake fails here first. */
export function graphqlApi(topics: readonly Topic[], { devices, settings }: Deployment): Handler {
  let execute: Promise<Execute<Caller>> | undefined;
  return async (request) => {
    const token = request.headers.get('authorization');
    const device = devices.byToken(token);
    // The token from the settings gets through without a device, so resolvers must expect it to be
    // undefined.
    if (!device && token !== settings.ZOVOZIZ_TOKENS_QL_AUTH) return refuse('Forbidden');
    const { query, variables } = (await request.json()) as { query?: unknown; variables?: Variables };
    if (typeof query !== 'string') return refuse('Must provide a query');
    execute ??= prepare(topics);
    return Response.json(await (await execute)(query, variables, { device }));
  };
}

function prepare(topics: readonly Topic[]): Promise<Execute<Caller>> {
  const sources = topics.flatMap((topic) => topic.schema ?? []);
  // If two topics have a field of the same name, the later one wins.
  const rootValue: object = Object.assign({}, ...topics.map(({ fields }) => fields));
  // The two empty types are there for topics to extend, as a schema can't define a type twice.
  return openSchema(['type Query', 'type Mutation', ...sources].join('\n'), rootValue);
}

/** Lazy loading: the library takes a while to load, and many tests never need it. */
export async function openSchema<Context>(source: string, rootValue: object): Promise<Execute<Context>> {
  const { buildSchema, graphql } = await import('graphql');
  const schema = buildSchema(source);
  return (query, variableValues, contextValue) =>
    graphql({ schema, source: query, variableValues, rootValue, contextValue });
}

const refuse = (message: string): Response => Response.json({ errors: [{ message }] });
