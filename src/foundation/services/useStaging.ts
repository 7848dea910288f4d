import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { setIsDeveloperRedux, setIsStagingRedux } from '../store/sections/staging';

/** Change the state only: after a restart of the app, it is as before. */
export const setIsStaging = dispatcher(setIsStagingRedux);
export const setIsDeveloper = dispatcher(setIsDeveloperRedux);

export const useStaging = () => ({
  isStaging: useAppSelector(({ staging }) => staging.isStaging),
  isDeveloper: useAppSelector(({ staging }) => staging.isDeveloper),
  setIsStaging,
  setIsDeveloper,
});
