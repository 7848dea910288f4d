import { splitAuthToken } from '../rules/authToken';
import { settings } from '../settings/settings';
import { getAPIData } from './client';

/** What a GraphQL server answers. `data` counts only without errors; after a failed request there is neither. */
export interface GraphQLAnswer<Data> {
  data?: Data;
  errors?: readonly { message: string }[];
}

/** One operation on the maker's API of coins, prices, screening and portfolios. */
export async function zemraGraphQL<Data>({
  query,
  parm,
  authToken,
  isStaging,
}: {
  query: string;
  parm?: { variables?: object };
  /** Without it the app's own key opens what is public. */
  authToken?: string | null;
  isStaging?: boolean;
}): Promise<GraphQLAnswer<Data>> {
  const { authTokenReady, isStagingReady } = splitAuthToken({ authToken, isStaging });
  const { ZOVOZIZ_TOKENS_QL_URL, ZOVOZIZ_TOKENS_QL_AUTH } = settings(isStagingReady);
  const answer = await getAPIData<GraphQLAnswer<Data>>({
    url: ZOVOZIZ_TOKENS_QL_URL,
    headers: { authorization: authTokenReady || ZOVOZIZ_TOKENS_QL_AUTH },
    body: { query, ...parm },
  });
  if (!answer?.errors) return { data: answer?.data ?? undefined };
  console.debug('GraphQL errors', answer.errors);
  return { errors: answer.errors };
}

/** One operation on the governance API. Production's serves both environments. */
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
  });
  if (answer?.errors) console.debug('GraphQL errors', answer.errors);
  return answer?.data ?? undefined;
}
