/*
 * Runs the hook against the real state store and cache, and makes only the reading of storage
 * fail. It first checks that a failed read blocks saving, then that the same hook recovers, and
 * last that empty trips are removed. The steps build on each other's stored trips, so their order
 * matters.
 */
import { renderHook } from '@testing-library/react';
import type { ReactNode } from 'react';
import { Provider } from 'react-redux';
import { expect, it, vi } from 'vitest';
import type { Trip } from '#/foundation/records/islamic';
import { loadData, saveData } from '#/foundation/storage/cache';
import { stateStore } from '#/foundation/store/stateStore';
import { readText } from '#/platform/store';
import { toasts } from '../../../test/toasts';
import { useFlightTimesData } from './useFlightTimesData';

// Spying keeps the module's real functions working, so that `readText` can fail for a while and
// then be restored.
vi.mock('#/platform/store', { spy: true });

const wrapper = ({ children }: { children: ReactNode }) => <Provider store={stateStore}>{children}</Provider>;
const trip = (airport: string): Trip => [
  {
    departure: { airport, date: '2025-01-15', time: '14:00' },
    arrival: { airport: 'DXB', date: '2025-01-16', time: '01:00' },
  },
];

it('never overwrites trips that could not be read, and adds to them once they can be read', async () => {
  vi.spyOn(console, 'debug').mockReturnValue();
  await saveData('allFlightsData', [trip('LHR')]);
  vi.mocked(readText).mockRejectedValue(new Error('disk'));
  const { result } = renderHook(useFlightTimesData, { wrapper });
  expect(await result.current.addTrip(trip('JFK'))).toBe(false);
  expect(toasts).toHaveLength(1);

  vi.mocked(readText).mockRestore();
  expect(await loadData('allFlightsData')).toEqual([trip('LHR')]);
  // Both calls start before either has finished. They run in turn and each puts its trip first, so
  // SYD ends up ahead of JFK.
  const added = await Promise.all([result.current.addTrip(trip('JFK')), result.current.addTrip(trip('SYD'))]);
  expect(added).toEqual([true, true]);
  expect(await loadData('allFlightsData')).toEqual([trip('SYD'), trip('JFK'), trip('LHR')]);

  // The empty trip is saved in first place, so the unchanged list below shows that it was dropped
  // again.
  await result.current.addTrip([]);
  await result.current.dropEmptyTrips();
  expect(await loadData('allFlightsData')).toEqual([trip('SYD'), trip('JFK'), trip('LHR')]);
});
