import type { ImageSourcePropType } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import type { ServerSettings } from '#/foundation/types';

export interface PVExchange {
  exchId: string;
  name: string;
  logo: ImageSourcePropType;
  /** How to get API keys there. */
  instructions: string;
  /** Values to enter at the exchange: the trusted IP addresses and the API password. */
  ipv4?: string;
  ipv6?: string;
  pass?: string;
}

const instructions = `1. Open Account Settings
2. Select API Management
3. Type label to create the API
4. Add API password* (if required)
5. Edit API restrictions
6. Restrict to trusted IPs
7. Add server IPv4*
8. Add server IPv6*
9. Enable "Spot" trading
10. Click "Save"
11. Copy the new keys
12. Paste the new keys above

* Copy from below`;

const exchanges: Readonly<Record<string, Pick<PVExchange, 'exchId' | 'name' | 'logo'>>> = {
  binance: { exchId: 'binance', name: 'Binance', logo: ImageUri.binanceLogo },
  kucoin: { exchId: 'kucoin', name: 'KuCoin', logo: ImageUri.kucoinLogo },
};

/** Older portfolios have a shorter id for the first exchange. */
export const exchangeId = (id: string | undefined): string | undefined => (id === 'bin' ? 'binance' : id);

/** Details of an exchange; empty if the app doesn't know it. */
export function exchangeOf(id: string | undefined, config: ServerSettings['parvantaConfig']): Partial<PVExchange> {
  const exchange = exchanges[exchangeId(id) ?? ''];
  if (!exchange) return {};
  const { ipv4, ipv6, apiPass: pass } = config ?? {};
  return { ...exchange, instructions, ipv4, ipv6, pass };
}
