import { createServer } from 'node:net';

/** Whether a port of this machine is free, on IPv4 and IPv6. */
export const isFree = async (port: number): Promise<boolean> =>
  !(await Promise.all(['127.0.0.1', '::1'].map((host) => isTaken(port, host)))).includes(true);

const isTaken = (port: number, host: string): Promise<boolean> =>
  new Promise((resolve) => {
    const probe = createServer();
    // Any other error means that the machine lacks this address.
    probe.once('error', (error: NodeJS.ErrnoException) => resolve(error.code === 'EADDRINUSE'));
    probe.listen(port, host, () => probe.close(() => resolve(false)));
  });
