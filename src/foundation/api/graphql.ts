import { splitAuthToken } from '../rules/authToken';
import { settings } from '../settings/settings';
import { getAPIData } from './client';
import { creationMs } from './request';

/** The answer of a GraphQL server. `data` counts only without errors. After a failed request, both are missing. */
export interface GraphQLAnswer<Data> {
  data?: Data;
  errors?: readonly { message: string }[];
}

/** Mutations get more time than the default. */
const patienceFor = (query: string) => (query.trimStart().startsWith('mutation') ? creationMs : undefined);

/** Sends one operation to the GraphQL API of coins, prices, screening and portfolios. */
export async function zemraGraphQL<Data>({
  query,
  parm,
  authToken,
  isStaging,
}: {
  query: string;
  parm?: { variables?: object };
  /** Without it, the app's own key gives access to public data. */
  authToken?: string | null;
  isStaging?: boolean;
}): Promise<GraphQLAnswer<Data>> {
  const { authTokenReady, isStagingReady } = splitAuthToken({ authToken, isStaging });
  const { ZOVOZIZ_TOKENS_QL_URL, ZOVOZIZ_TOKENS_QL_AUTH } = settings(isStagingReady);
  const answer = await getAPIData<GraphQLAnswer<Data>>({
    url: ZOVOZIZ_TOKENS_QL_URL,
    headers: { authorization: authTokenReady || ZOVOZIZ_TOKENS_QL_AUTH },
    body: { query, ...parm },
    patienceMs: patienceFor(query),
  });
  if (!answer?.errors) return { data: answer?.data ?? undefined };
  console.debug('GraphQL errors', answer.errors);
  return { errors: answer.errors };
}

/** Sends one operation to the governance API. Staging uses production's. */
export async function vexaGraphQL<Data>({
  query,
  variables,
  vexaToken,
}: {
  query: string;
  variables?: object;
  /** From the governance login. */
  vexaToken?: string;
}): Promise<Data | undefined> {
  const answer = await getAPIData<GraphQLAnswer<Data>>({
    url: settings().GRAPH_URL_VEXA,
    headers: vexaToken ? { Authorization: `Bearer ${vexaToken}` } : {},
    body: { query, variables },
    patienceMs: patienceFor(query),
  });
  if (answer?.errors) console.debug('GraphQL errors', answer.errors);
  return answer?.data ?? undefined;
}
