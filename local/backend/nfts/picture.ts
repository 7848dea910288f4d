/** A picture of stars as a `data:` URL: the app shows no other pictures from this machine. */
export function starPicture(ground: string, light: string, rings: number): string {
  const stars = Array.from({ length: rings }, (_, ring) => {
    const radius = 92 * 0.74 ** ring;
    return `<path d="M${corners(radius, ring % 2 === 0 ? 0 : 22.5).join('L')}z"/>`;
  });
  const svg = `<svg xmlns="http://www.w3.org/2000/svg" width="400" height="400" viewBox="0 0 200 200">
    <rect width="200" height="200" fill="${ground}"/>
    <g fill="${light}" fill-opacity=".14" stroke="${light}" stroke-width="1.2">${stars.join('')}</g></svg>`;
  return `data:image/svg+xml;base64,${btoa(svg)}`;
}

/** Corners of an eight-pointed star around (100, 100), the shape of two overlaid squares. */
export const corners = (radius: number, turn: number): string[] =>
  Array.from({ length: 16 }, (_, index) => {
    const angle = ((index * 22.5 + turn) * Math.PI) / 180;
    const distance = index % 2 === 0 ? radius : radius * 0.7654;
    return [100 + distance * Math.sin(angle), 100 - distance * Math.cos(angle)].map((at) => at.toFixed(1)).join(' ');
  });
