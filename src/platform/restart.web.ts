export const restartProcess = async (): Promise<void> => window.location.reload();
