/** FAQ about the prepaid virtual card, with its provider's answers in English for all languages. */
type Section = readonly [name: string, answers: Readonly<Record<string, string>>];

/**
 * Inserted in the middle of an answer that supplies the lead-in and the full stop, so the list has
 * neither. It becomes part of the HTML as it stands, which is why each ampersand is written as an
 * entity. Names are sorted by character code, with accented letters after z: Côte d'Ivoire follows
 * Czechia, and Åland Islands comes last. The constant must stay above `sections`, whose template
 * text reads it while the module loads; declared further down, it would throw a ReferenceError.
 */
const countries =
  "Albania, Algeria, American Samoa, Andorra, Angola, Anguilla, Antigua &amp; Barbuda, Argentina, Armenia, Aruba, Australia, Austria, Azerbaijan, Bahamas, Bahrain, Bangladesh, Barbados, Belgium, Belize, Benin, Bermuda, Bhutan, Bolivia, Bosnia &amp; Herzegovina, Botswana, Brazil, British Indian Ocean Territory, British Virgin Islands, Brunei, Bulgaria, Burkina Faso, Cambodia, Cameroon, Canada, Cape Verde, Cayman Islands, Chad, Chile, China, Christmas Island, Cocos (Keeling) Islands, Colombia, Comoros, Congo, Cook Islands, Costa Rica, Croatia, Cyprus, Czechia, Côte d'Ivoire, Denmark, Djibouti, Dominica, Dominican Republic, Ecuador, Egypt, El Salvador, Equatorial Guinea, Estonia, Eswatini, Falkland Islands, Faroe Islands, Fiji, Finland, France, French Guiana, French Polynesia, Gabon, Gambia, Georgia, Germany, Ghana, Gibraltar, Greece, Greenland, Grenada, Guadeloupe, Guam, Guatemala, Guernsey, Guinea, Guyana, Honduras, Hong Kong SAR China, Hungary, Iceland, India, Indonesia, Ireland, Isle of Man, Israel, Italy, Jamaica, Japan, Jersey, Jordan, Kazakhstan, Kenya, Kiribati, Kuwait, Kyrgyzstan, Laos, Latvia, Lesotho, Liberia, Liechtenstein, Lithuania, Luxembourg, Macao SAR China, Madagascar, Malawi, Malaysia, Maldives, Malta, Marshall Islands, Martinique, Mauritania, Mauritius, Mayotte, Mexico, Micronesia, Moldova, Monaco, Mongolia, Montenegro, Montserrat, Morocco, Mozambique, Namibia, Nauru, Nepal, Netherlands, New Caledonia, New Zealand, Niger, Nigeria, Niue, Norfolk Island, North Macedonia, Northern Mariana Islands, Norway, Oman, Pakistan, Palau, Palestinian Territories, Panama, Papua New Guinea, Paraguay, Peru, Philippines, Pitcairn Islands, Poland, Portugal, Puerto Rico, Qatar, Romania, Rwanda, Réunion, Samoa, San Marino, Saudi Arabia, Senegal, Serbia, Seychelles, Sierra Leone, Singapore, Slovakia, Slovenia, Solomon Islands, South Africa, South Georgia &amp; South Sandwich Islands, South Korea, Spain, Sri Lanka, St. Barthélemy, St. Helena, St. Kitts &amp; Nevis, St. Lucia, St. Martin, St. Pierre &amp; Miquelon, St. Vincent &amp; Grenadines, Suriname, Svalbard &amp; Jan Mayen, Sweden, Switzerland, São Tomé &amp; Príncipe, Taiwan, Tajikistan, Tanzania, Thailand, Timor-Leste, Togo, Tokelau, Tonga, Trinidad &amp; Tobago, Tunisia, Turkmenistan, Turks &amp; Caicos Islands, Tuvalu, Türkiye, U.S. Virgin Islands, Uganda, United Arab Emirates, United Kingdom, United States, Uruguay, Uzbekistan, Vanuatu, Vatican City, Vietnam, Wallis &amp; Futuna, Zambia, Åland Islands";

/**
 * The order here is the order on the page. Questions are object keys, which keep the order they
 * are written in as long as they don't look like whole numbers; a question such as "2024" would
 * jump to the front of its section. A question can occur only once in a section, but may be
 * repeated in another. Names, questions and answers are all HTML, as the links in some answers
 * show, so a literal ampersand or less-than sign has to be written as an entity.
 */
const sections: readonly Section[] = [
  [
    'Getting started',
    {
      'How do I get to my card?':
        'When you redeem your purchase, you get an e-mail with a link to your own card page. Open the link, sign up, and the card is there.',
      'What do I need to sign up?':
        'Your e-mail address, your full name and your date of birth. You also agree to the cardholder agreement.',
      'Why do you ask for my date of birth?':
        'The issuing bank must know who uses its cards. Your date of birth is part of that check.',
      'How are my details protected?':
        'They are sent and stored encrypted, and used for nothing but your card and the checks that the law asks for.',
    },
  ],
  [
    'Using your card',
    {
      'Where can I pay with it?':
        'Online, wherever Visa debit cards are taken, up to the balance that is left on the card.',
      'Which billing address do I give?':
        'The address that you signed up with. Shops compare it with that of the card.',
      'In which countries does it work?': `In these countries and territories: ${countries}.`,
      'Can I put more money on it?': 'No. When the balance is used up, buy another card.',
      'What does my card page show?':
        'The card number, its expiry date and security code, the balance, and all your payments.',
      'Is it debit or credit?': 'It is a prepaid card. Choose "credit" if the till asks you.',
      'Can I add it to the wallet of my phone?':
        'Yes, to <a href="">Apple Pay</a> and to <a href="">Google Pay</a>, where they are offered.',
      'Can I use it in shops?': 'Yes, through the wallet of your phone, wherever contactless payments are taken.',
      'Can I take out cash with it?': 'No, neither at cash machines nor at the till.',
    },
  ],
  [
    'Understanding transactions',
    {
      'Why was my payment declined?':
        'Most often because it was higher than the balance, because the address did not match, or because the shop does not take prepaid cards.',
      'Why is my payment pending?':
        'The shop has reserved the amount and not collected it yet. Payments settle within 7 business days.',
    },
  ],
  [
    'Additional information',
    {
      'When does the card expire?': 'Three years after its activation.',
      'Can I combine several cards?': 'No, each card keeps its own balance.',
      'Do I have to activate it?': 'No, a virtual card is ready as soon as you have signed up.',
      'How old must I be?': 'At least 18 years.',
      'Are there any fees?': 'No. You pay only for what you buy.',
      'What about my privacy?':
        'See the cardholder agreement and the <a href="">privacy statement</a> of the issuing bank.',
    },
  ],
];

const asHtml = ([name, answers]: Section): string =>
  `<h2>${name}</h2>${Object.entries(answers)
    .map(([question, answer]) => `<h3>${question}</h3><p>${answer}</p>`)
    .join('')}`;

/**
 * Built once, when the module loads, so importers share one finished text that doesn't change with
 * the app's language. `sections` and `asHtml` must be declared before it, because constants can't
 * be read earlier, even if they hold functions. The result is a fragment with a single main
 * heading and no html or body element; the page around it and its styles have to come from where
 * it is displayed.
 */
export const prepaidFaq = `<h1>Prepaid virtual card</h1>${sections.map(asHtml).join('')}`;
