/** Sample reviews of coins: purpose of the project, its income, and what a holder is entitled to. */
import type { ZovozizStatus } from '../../../src/foundation/records/screener.ts';
import type { Coin } from '../../market/coins.ts';

/** Purpose of each project, in a sentence or two. */
const purposes: Readonly<Record<string, string>> = {
  KOVA: 'KOVA is the coin of the wallet’s own services: its holders pay less for them and vote on how they go on.',
  BTC: 'Bitcoin lets people pay each other without a bank. Nobody owns or runs it.',
  ETH: 'Ethereum runs programs that nobody can stop or change in secret. Ether pays for running them.',
  BNB: 'BNB pays for transactions on BNB Smart Chain, which runs programs like Ethereum’s at a lower price.',
  SOL: 'Solana runs programs and payments that are final within seconds. SOL pays for them.',
  USDT: 'Tether USD stands for one US dollar that its issuer holds in reserve.',
  USDC: 'USD Coin stands for one US dollar that its issuer holds in reserve.',
  XRP: 'XRP carries payments between currencies within seconds.',
  ADA: 'Cardano runs programs and payments. Changes to it are researched and published before they are built.',
  AVAX: 'Avalanche runs programs, and lets others set up chains of their own beside it.',
  POL: 'POL pays for transactions on Polygon, a faster and cheaper chain beside Ethereum.',
  FTM: 'Fantom runs programs like Ethereum’s, with payments that are final within seconds.',
  CRO: 'CRO pays for transactions on Cronos, which runs programs like Ethereum’s.',
  LINK: 'Chainlink brings prices, weather and other facts to programs on many chains.',
  DOT: 'Polkadot joins many special chains, which share its security.',
  LTC: 'Litecoin is a payment network like Bitcoin, with faster blocks.',
  BCH: 'Bitcoin Cash is a payment network that split off from Bitcoin to make room for more payments.',
  XLM: 'Stellar carries payments between currencies, mainly small ones across borders.',
  ATOM: 'Cosmos lets independent chains exchange coins and messages.',
  FIL: 'Filecoin is a market for disk space: people rent out what they don’t need.',
  ALGO: 'Algorand runs programs and payments that are final at once.',
  HBAR: 'Hedera runs payments and records for companies and public bodies.',
  VET: 'VeChain records where goods come from and which way they took.',
  ICP: 'The Internet Computer runs whole web sites without a company’s servers.',
  GRT: 'The Graph makes the records of many chains searchable.',
  QNT: 'Quant connects the systems of banks and companies to chains.',
  RENDER: 'Render is a market for graphics computers: studios rent them from their owners.',
  HNT: 'Helium is a wireless network whose stations belong to its users.',
  PYTH: 'Pyth brings market prices to programs on many chains.',
  ARB: 'Arbitrum makes transactions on Ethereum cheaper. Holders of ARB vote on how it goes on.',
  OP: 'Optimism makes transactions on Ethereum cheaper. Holders of OP vote on how it goes on.',
  ENS: 'The Ethereum Name Service gives addresses names that people can read.',
  BAT: 'BAT pays readers and web sites for advertisements that somebody chose to see.',
  FET: 'The alliance behind FET builds programs that act for their users, and a market for them.',
  OCEAN: 'Ocean is a market for data, in which owners decide who may use theirs.',
  IMX: 'Immutable makes trade with digital goods cheaper.',
  ENJ: 'Enjin lets makers of games turn things of their worlds into goods that players own.',
  WBTC: 'Each Wrapped Bitcoin stands for one bitcoin in custody, so that it can be used on other chains.',
  BTCB: 'Each of these coins stands for one bitcoin in custody, so that it can be used on BNB Smart Chain.',
  AUG: 'Each token stands for one gram of fine gold in a vault.',
  AGS: 'Each token stands for one gram of fine silver in a vault.',
  PAXG: 'Each token stands for one troy ounce of gold in a vault.',
  XAUT: 'Each token stands for one troy ounce of gold in a vault.',
  QAMAR: 'Qamar lends telescopes to schools and mosques, so that people can look for the new moon themselves.',
  CARAVANSERAI: 'Caravanserai runs simple guest houses along old trade routes.',
};

/**
 * Second and third paragraph for coins that run a network. The wording names no coin, so that it
 * fits behind the purpose of each of them. This object also sets the shape of the three below,
 * through the type of kinds.
 */
const networks = {
  income:
    'Those who keep the network running are paid from the fees of its transactions and in newly issued coins. The network itself neither lends at interest nor offers gambling or leverage; what others build on it is judged by itself.',
  holder: 'A holder owns the coin and can pay with it. He is promised neither interest nor a fixed return.',
};
/**
 * Used for every category that kinds doesn't list. The text speaks of "this service", so the
 * purpose in front of it has to name something that people pay for.
 */
const services = {
  income:
    'Its income comes from what people pay for this service. The project neither borrows nor lends at interest, and takes no part in gambling.',
  holder: 'A holder can pay for the service with it. He is promised neither interest nor a fixed return.',
};
/**
 * For stablecoins. The holder's text speaks of one US dollar, so a coin tied to another currency
 * would need its own entry.
 */
const dollars = {
  income: 'The issuer lives on what the reserves earn, partly in interest. Holders have no share in that.',
  holder: 'A holder can have the coin redeemed for one US dollar, no more and no less.',
};
/**
 * Shared by gold and silver, which is why it speaks only of metal. What kind and how much a token
 * stands for is said in the purpose.
 */
const metals = {
  income:
    'Its issuer earns fees when metal is bought, kept or handed over. The metal is held in full and not lent out.',
  holder: 'A holder owns the metal itself and can have it delivered.',
};

/**
 * Looked up by the exact category of a coin, including capitals and spaces. A misspelt or new
 * category raises no error but gets the text for services, so a new kind of project should be
 * entered here together with its category.
 */
const kinds: Readonly<Record<string, typeof networks>> = {
  'Store of value': networks,
  'Smart contracts': networks,
  Payments: networks,
  Interoperability: networks,
  Scaling: networks,
  Stablecoin: dollars,
  Gold: metals,
  Silver: metals,
};

/** Complete reviews for single coins. */
const whole: Readonly<Record<string, string>> = {
  SAQIA: `SAQIA builds wells and water kiosks. Each token stands for a share in the kiosks of one district, and pays for water there.

Its income comes from the sale of water. The project neither borrows nor lends at interest, offers no leverage and takes no part in gambling.

A holder is entitled to a part of the profit, and bears a loss alike. Holding it, and trading it on the spot market, is halal.`,

  LOTTO: `LOTTO is the coin of an online lottery. Players stake it on numbers that are drawn every night.

All of its income comes from gambling: the house keeps a tenth of each stake.

A holder is entitled to a part of what players lose. Money won from the loss of others is maysir, so neither holding nor trading it complies.`,

  LEVRA: `LEVRA is the coin of an exchange on which people trade with up to fifty times the money they have.

Its income comes from interest on what it lends to traders, and from selling them off when they can’t pay it back.

A holder is entitled to a share of both. That is riba, so neither holding nor trading it complies.`,

  LENDR: `LENDR belongs to a market in which shops sell what they will be owed, to be paid today.

Most of its income is a fixed fee for each sale. A smaller part, about an eighth, is charged by the day on late payments, which works like interest.

A holder votes on the fees and gets none of them. Some scholars allow holding it as long as he gives no money to the market itself; others advise against it. It is debatable.`,

  MEMZI: `MEMZI is a coin about a cat. It does nothing else, and says so.

There is no income: neither from interest nor from gambling, but from no work either.

A holder is entitled to nothing. Its price only rests on somebody else paying more, which many scholars see as too close to a wager. It is debatable.`,

  NAQSH: `<b>Naqsh</b> pays <i>craftsmen</i> who restore tiles in old mosques & schools. <script>alert("markup")</script>

Its income comes from orders: 5 < 10 tiles a day, &copy; the workshop. <img src="x" onerror="alert(1)">

A holder is entitled to a part of the profit, and bears a loss alike. <a href="https://example.com">Holding it</a> is halal.`,
};

/**
 * Filler for the longest review. There are eight entries, so its 24 parts go through them three
 * times.
 */
const rooms = [
  'manuscripts on law',
  'letters of travellers',
  'maps of the sea routes',
  'books on medicine',
  'tables of the stars',
  'poems and songs',
  'registers of endowments',
  'recipes of ink and paper',
];

/**
 * Closing sentence of the composed reviews and of the longest one. The complete reviews don't get
 * it appended, since each states its own judgement. Its length is subtracted when the longest
 * review is cut, so it can be reworded without changing that review's total.
 */
const conclusion = 'Holding it, and trading it on the spot market, is halal.';

/** A review of the maximum length: 5,000 characters. */
function longest(): string {
  // Each part has more than 210 characters, so 24 of them exceed 5,040 and there is always enough
  // to cut. With fewer or much shorter parts the slice below would find too little, and the review
  // would fall short of its 5,000 characters.
  const parts = Array.from({ length: 24 }, (_, index) => {
    // The remainder wraps around: index 8 gives 8 % 8 = 0, so room 9 holds manuscripts on law
    // again. The room number still makes every part different.
    const room = rooms[index % rooms.length];
    return `Room ${index + 1} holds ${room}. Visitors pay an entrance fee, scholars pay for copies, and neither pays interest. What is left at the end of the year goes to the binders and to those who hold the token, each by his share.`;
  });
  // The conclusion has 56 characters and the blank line before it 2, so the parts are cut to 5000
  // - 56 - 2 = 4,942. The cut may fall in the middle of a word, but the conclusion stays complete
  // because it is added afterwards.
  return `${parts.join('\n\n').slice(0, 5000 - conclusion.length - 2)}\n\n${conclusion}`;
}

/** Undefined if the coin hasn't been reviewed. */
export function reviewOf(coin: Coin, verdict: ZovozizStatus): string | undefined {
  // Tested before any text is chosen, so a pending coin shows no review even if one is written for
  // it. The verdict has no other influence: approved, debatable and rejected coins get whatever
  // text belongs to their symbol.
  if (verdict === 'PENDING') return undefined;
  // Built by a function instead of standing in whole, because its length has to come out exactly.
  if (coin.symbol === 'DIWAN') return longest();
  // A complete review goes before a composed one, so an entry in whole replaces purpose, income
  // and holder together. It is returned character for character, including the tags and entities
  // in the one for NAQSH.
  const own = whole[coin.symbol];
  if (own) return own;
  const purpose = purposes[coin.symbol];
  // Coins without any text of their own, whatever their category. Only the name is filled in, and
  // the conclusion is left out, because nothing is claimed about the real project.
  if (!purpose) {
    return `${coin.name} was reviewed because a user asked for it.\n\nThis verdict is an example: the local world knows nothing about the real project, and says nothing about it.`;
  }
  // A coin of the category Gold gets the paragraphs about metals and one of the category Scaling
  // those about networks.
  const { income, holder } = kinds[coin.category] ?? services;
  // Three paragraphs with blank lines between them, the last one made of the holder's rights and
  // the conclusion. That ending is fixed, so a purpose suits only coins for which the sentence
  // holds; those judged otherwise, such as LOTTO or MEMZI, have complete reviews instead.
  return `${purpose}\n\n${income}\n\n${holder} ${conclusion}`;
}
