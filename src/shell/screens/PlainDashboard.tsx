import type { ScreenProps } from '#/ui/navigation/screens';
import { useProcessLinks } from '#/vault/useProcessLinks';
import Placeholder from './Placeholder';

/** Stands in for the wallet's home, whose own entry in the registry replaces this one. */
export default function PlainDashboard(props: ScreenProps) {
  useProcessLinks(props.navigation);
  return <Placeholder {...props} />;
}
