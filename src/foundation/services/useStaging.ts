import { dispatcher } from '../store/dispatcher';
import { useAppSelector } from '../store/hooks';
import { setIsDeveloperRedux, setIsStagingRedux } from '../store/sections/staging';

/** These two aren't saved. */
export const setIsStaging = dispatcher(setIsStagingRedux);
export const setIsDeveloper = dispatcher(setIsDeveloperRedux);

export const useStaging = () => ({
  isStaging: useAppSelector(({ staging }) => staging.isStaging),
  isDeveloper: useAppSelector(({ staging }) => staging.isDeveloper),
  setIsStaging,
  setIsDeveloper,
});
