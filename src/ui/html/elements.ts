/** The kinds of HTML elements, by what they do to a text. All others only hold it. */
const names = (list: string): ReadonlySet<string> => new Set(list.split(' '));

/** What stands in them is no text for people, or asks them for something. */
export const dropped = names(
  'script style title template noscript iframe frameset object applet svg math canvas audio video form textarea select button',
);
/** They hold nothing, and have no end. */
export const empty = names('br hr img input meta link source track wbr area base col param embed frame');
/** They begin a line of their own. */
export const blocks = names(
  'p div h1 h2 h3 h4 h5 h6 ul ol li dl dt dd blockquote pre table thead tbody tr section article header footer main aside nav figure figcaption address center',
);
export const bold = names('b strong th dt h1 h2 h3 h4 h5 h6');
export const italic = names('i em cite');
export const underlined = names('u ins');
export const struck = names('s strike del');
