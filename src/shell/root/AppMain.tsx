import { AppNavigation } from '../navigator/AppNavigation';

export const AppMain = () => <AppNavigation />;
