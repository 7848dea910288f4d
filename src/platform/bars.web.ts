/** Mobile browsers colour their bars by the page's `theme-color`. */
export async function paintBars(color: string): Promise<void> {
  let meta = document.querySelector<HTMLMetaElement>('meta[name=theme-color]');
  if (!meta) {
    meta = document.head.appendChild(document.createElement('meta'));
    meta.name = 'theme-color';
  }
  meta.content = color;
  document.body.style.backgroundColor = color;
}
