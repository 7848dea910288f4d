/** Names that the local world resolves. */
export const names = {
  /** On Ethereum. */
  evm: {
    'alice.eth': '0x8fa7De588b149EFa9F1FdBe307921842F27B37C7',
    'bilal.eth': '0x0B0c9ee3F9b7928b9E36038197931CC6E39f34E9',
  },
  /** On Solana. Payments go to the verified record if there is one, else to the owner. */
  solana: {
    'alice.sol': {
      owner: 'FPP21sbqhr2LPjSnJkw5NBetPubeFG4PsQFBxHj8noTq',
      record: '995auvfBts5oTcCZ1fq4GRHsSr62mBxwAQxZtFdtouUE',
    },
    'bilal.sol': { owner: '8hVKgtXZpKgmhaUogHyu8K63SrEiHctANmBRxyksP2a5' },
  },
} as const;
