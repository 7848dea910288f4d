const schemes = ['http:', 'https:', 'mailto:', 'zemrawallet:', 'zemra:', 'wc:'];

/** Links come from answers and pages too. Other schemes could run script or reach into other apps. */
export function assertOpenable(url: string): void {
  const scheme = /^[a-z][a-z\d+.-]*:/i.exec(url)?.[0].toLowerCase() ?? '';
  if (!schemes.includes(scheme)) throw new Error('This link may not be opened');
}
