import { createListeners } from '#/foundation/listeners';

const changes = createListeners<void>();

/** Something was written to the staking contracts: what was read before counts no more. */
export const tellChange = (): void => changes.tell();
export const onChange = changes.add;
