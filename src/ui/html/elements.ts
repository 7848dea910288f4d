/** Groups of HTML elements, by their effect on a text. All others only contain it. */
const names = (list: string): ReadonlySet<string> => new Set(list.split(' '));

/** Elements whose content isn't text to read, or asks the user for input. */
export const dropped = names(
  'script style title template noscript iframe frameset object applet svg math canvas audio video form textarea select button',
);
/** Elements without content and end tag. */
export const empty = names('br hr img input meta link source track wbr area base col param embed frame');
/** Elements that start a new line. */
export const blocks = names(
  'p div h1 h2 h3 h4 h5 h6 ul ol li dl dt dd blockquote pre table thead tbody tr section article header footer main aside nav figure figcaption address center',
);
export const bold = names('b strong th dt h1 h2 h3 h4 h5 h6');
export const italic = names('i em cite');
export const underlined = names('u ins');
export const struck = names('s strike del');
