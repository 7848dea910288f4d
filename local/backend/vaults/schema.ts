/**
 * Composes the GraphQL schema from text blocks that several types share. The fields of a vault are
 * pasted into the interface and into both types, because a GraphQL type must repeat every field of
 * the interface it implements.
 */
const strategy = 'govFee: String!, totalFee: String!, poolId: String!, router: String!';
/**
 * All of these are non-null, so a resolver that leaves one out makes a query for that field fail.
 */
const vault = `
  id: ID!, want: Token!, paused: Boolean!, pps: String!, totalValueLocked: String!
  lastTimeHarvested: String!, totalProfits: String!`;
/**
 * Arguments shared by the lists of vaults and deposits; each list adds its own `orderBy` and
 * `where`.
 */
const page = 'skip: Int = 0, first: Int = 100, orderDirection: OrderDirection';

/** Schema of both vault subgraphs. Only the legacy one has the zapper. */
export const schema = (hasZapper: boolean): string => {
  // The field depends on the same flag as the type `Zapper` below, since a field of an undeclared
  // type would make the schema invalid.
  const zapper = hasZapper ? 'zapper: Zapper!' : '';
  return `
    enum OrderDirection { asc desc }
    enum Vault_orderBy { id totalValueLocked }
    enum Deposit_orderBy { id shares }
    input Vault_filter { id: ID }
    input Deposit_filter { vault: String }

    type Token { id: ID!, decimals: Int!, name: String!, symbol: String! }
    type StargateStrategy { ${strategy}, chefId: String!, underlyingToken: Token!, rewardToken: Token! }
    type DualsidedStrategy { ${strategy}, lpToken0: Token!, lpToken1: Token! }
    ${
      hasZapper
        ? `type Zapper {
            id: ID!, smartWallet: String!, defaultDepositFee: String!, silverDepositFee: String!, goldDepositFee: String!
          }`
        : ''
    }
    interface Vault { ${vault} }
    type VaultStargate implements Vault { ${vault}, strategy: StargateStrategy!, ${zapper} }
    type VaultDualsided implements Vault { ${vault}, strategy: DualsidedStrategy!, ${zapper} }
    type Deposit { id: ID!, vault: String!, shares: String! }
    type User {
      id: ID!
      vaultDeposits(${page}, orderBy: Deposit_orderBy, where: Deposit_filter): [Deposit!]!
    }
    type Query {
      vaults(${page}, orderBy: Vault_orderBy, where: Vault_filter): [Vault!]!
      vault(id: ID!): Vault
      user(id: ID!): User
    }`;
};
