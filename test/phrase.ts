/** The well-known BIP-39 test phrase, with its addresses on the main networks. */
export const phrase = `${'abandon '.repeat(11)}about`;

export const accounts = {
  masterPubKey: '03c2f5cc3c8e4d28434c3ef600715ca53bb84825cf39a29e10446a4a49bdef96f8',
  addressEVM: '0x9858EfFD232B4033E47d90003D41EC34EcaEda94',
  addressBTC: 'bc1qcr8te4kr609gcawutmrza0j4xv80jy8z306fyu',
  addressSolana: 'HAgk14JpMQLgt6rVgv7cBQFJWFto5Dqxi472uT3DKpqk',
};

/** The same phrase as old versions stored it when it was typed with a double space, and the addresses they derived. */
export const spacedPhrase = phrase.replace(' ', '  ');
export const spacedAccounts = {
  ...accounts,
  addressBTC: 'bc1qxr60z02k9642e9vqx4avv7rw042pklknx5f4ck',
  addressSolana: '67xaPu3LpjgxjVCRJSxaP65bn58xoGyXiUhMAwFU7sze',
};
