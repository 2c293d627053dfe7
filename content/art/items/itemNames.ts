/**
 * Icons that items show as "2d/item/" + name, beside those drawn by hand. Add what a new item needs.
 * Each group lies in pages of its own: the first is needed from the first minute.
 */
export const ICONS = {
  items: words(`
  adhesive-bandage admission-tickets battery bell blowfish canned-food check-mark crab credit-card
  cup-with-straw feather fish fishing-pole flashlight four-leaf-clover gem-stone glowing-star high-voltage
  hiking-boot identification-card kite label lobster low-battery megaphone movie-camera nut-and-bolt octopus oyster
  package pill red-envelope rolled-up-newspaper scroll shrimp spiral-shell sports-medal squid ticket top-hat turtle
  wood worm
  `),
  food: words(`
  beer-mug bento-box beverage-box blueberries bowl-with-spoon bread brown-mushroom bubble-tea candy carrot
  cherries chestnut chocolate-bar cookie croissant curry-rice doughnut ear-of-corn egg flatbread fortune-cookie
  french-fries ginger-root glass-of-milk grapes hamburger honey-pot hot-beverage lollipop mango moon-cake mushroom
  peach peanuts pear pineapple pizza popcorn pot-of-food poultry-leg red-apple
  roasted-sweet-potato shortcake steaming-bowl strawberry sushi tangerine teacup-without-handle teapot
  watermelon
  `),
  goods: words(`
  alarm-clock amphora badminton balloon bicycle blue-heart bone broom candle
  cherry-blossom clipboard clutch-bag crown crystal-ball envelope film-frames flying-disc
  framed-picture game-die grinning-face-with-smiling-eyes hammer handbag kick-scooter kimono locked-with-key
  love-letter luggage magnifying-glass-tilted-left martial-arts-uniform microphone mirror mobile-phone
  money-with-wings motor-scooter musical-note musical-notes musical-score nest-with-eggs newspaper notebook page-facing-up
  pencil pickup-truck puzzle-piece radio receipt red-heart roller-skate rose safety-vest saxophone scarf
  seedling sewing-needle skateboard sleeping-face smiling-face-with-hearts soccer-ball
  sparkling-heart stopwatch sunflower sunglasses toolbox tulip wheel wind-chime world-map wrench yarn yo-yo
  `),
};

/**
 * Has to remain a function declaration: `ICONS` above calls it while the module loads, which works
 * because declarations are hoisted. As a `const` it would not be ready yet, and loading would
 * throw.
 */
export function words(text: string): string[] {
  // Trimming first matters because the lists begin and end with a line break, which would
  // otherwise give an empty name at either end. Any run of spaces and line breaks counts as one
  // gap, so the lists may be wrapped freely. A text with nothing in it still gives one empty name.
  return text.trim().split(/\s+/);
}

/**
 * The order is that of the parameters of `fromIcon`, for `drawItem` spreads the pair straight into
 * that call. In the second part a key is a colour of the icon and its value the colour to put
 * there, so the keys must match the icon's own colours.
 */
type Variant = [icon: string, recolour: Record<string, string>];

/**
 * The same two blues are replaced for `fish-skewer` in the drawings; should the icon's colours
 * change, both places need it.
 */
const fish = (body: string, fins: string): Variant => ['fish', { '#00a6ed': body, '#0074ba': fins }];
/**
 * Two purples become one face colour, so the difference between them is lost: for `perch` both
 * turn into #4f7a3a.
 */
const reefFish = (face: string, body: string, fins: string): Variant => [
  'tropical-fish',
  { '#635994': face, '#8d65c5': face, '#00a6ed': body, '#f9c23c': fins },
];
/**
 * Four greys are mapped to three tones, the two lightest sharing `light`. The stones therefore
 * differ in colour alone, not in shape.
 */
const stone = (light: string, middle: string, dark: string): Variant => [
  'rock',
  { '#e6e6e6': light, '#d3d3d3': light, '#9b9b9b': middle, '#636363': dark },
];
/**
 * `ticket` is also in `ICONS` and keeps its own colours there; this makes a second picture beside
 * it.
 */
const ticket = (paper: string, print: string): Variant => ['ticket', { '#f9c23c': paper, '#d3883e': print }];
/**
 * Five blues fall into three tones, two each for `middle` and `dark`. For `red-cap` both middle
 * blues become #f4524a.
 */
const cap = (light: string, middle: string, dark: string): Variant => [
  'billed-cap',
  { '#8bafff': light, '#6683ff': middle, '#6a8cff': middle, '#526ce3': dark, '#3c378c': dark },
];
/**
 * The base icon need not be listed in `ICONS`: `umbrella` is not, and so gets a picture only in
 * its new colours.
 */
const umbrella = (cloth: string, dark: string): Variant => ['umbrella', { '#8d65c5': cloth, '#433b6b': dark }];
/**
 * Both rods change pole and reel alone; whatever other colours the icon has are left as they are.
 */
const rod = (pole: string, reel: string): Variant => ['fishing-pole', { '#6d4534': pole, '#533566': reel }];
/**
 * All four books share this one icon, so cover and back are what tells them apart in a bag.
 */
const book = (cover: string, back: string): Variant => ['closed-book', { '#ca0b4a': cover, '#990838': back }];

/** The same icon in other colours. */
export const VARIANTS: Record<string, Variant> = {
  'crucian-carp': fish('#9aa7b5', '#6b7888'),
  'grass-carp': fish('#7fa65a', '#567a3a'),
  'black-carp': fish('#55606e', '#363f4a'),
  'red-carp': fish('#f2703a', '#c54a1c'),
  'night-fish': fish('#7a5fc9', '#4a3790'),
  perch: reefFish('#4f7a3a', '#a9c25a', '#e58b3a'),
  'raw-stone-green': stone('#b9d8c0', '#7da98a', '#4f7a5e'),
  'raw-stone-brown': stone('#e0c8a8', '#b08f68', '#7a5b3c'),
  'raw-stone-white': stone('#ffffff', '#d5dbe6', '#97a2b5'),
  'raw-stone-gold': stone('#ffe6a0', '#e0aa3c', '#a36f14'),
  'raw-stone-black': stone('#8a8f9c', '#565b69', '#2f323c'),
  'green-ticket': ticket('#7bdc9c', '#1d8f49'),
  'red-cap': cap('#ff8f80', '#f4524a', '#a82828'),
  'white-top-hat': ['top-hat', { '#533566': '#f4efe4', '#321b41': '#cfc6b6' }],
  'red-umbrella': umbrella('#f4524a', '#a82828'),
  'bamboo-rod': rod('#b5a03c', '#6b5a1c'),
  'steel-rod': rod('#7b8799', '#39414f'),
  'red-worm': ['worm', { '#ff8687': '#d9443c', '#e39d89': '#a32a28' }],
  'flower-book': book('#ff6d9a', '#c43a68'),
  'music-book': book('#2fabf0', '#1779bd'),
  'photo-book': book('#4b4b63', '#2b2b3c'),
  'manners-book': book('#36c26b', '#1d8f49'),
  'door-card': ['credit-card', { '#00a6ed': '#ff9430', '#321b41': '#8a4f24' }],
  'library-card': ['identification-card', { '#26c9fc': '#7bdc9c', '#0074ba': '#1d8f49' }],
  'orange-phone': ['mobile-phone', { '#00a6ed': '#ff9430', '#ff822d': '#fff0c8', '#fcd53f': '#ffc62e' }],
  'blue-phone': ['mobile-phone', { '#ff822d': '#8bd9f8', '#fcd53f': '#59c3f5' }],
  'gold-watch': ['watch', { '#3f5fff': '#eaa818', '#a4aeeb': '#ffe27a', '#5235a6': '#7a5b1c' }],
  'toy-watch': ['watch', { '#3f5fff': '#ff6d9a', '#a4aeeb': '#ffc9da', '#5235a6': '#36c26b' }],
  'yellow-mushroom': ['mushroom', { '#f8312f': '#f5a623', '#fbb8ab': '#ffd27a', '#ffce7c': '#ffe6ad' }],
  'candied-haws': ['dango', { '#fbb8ab': '#f4524a', '#ffdea7': '#e03c36', '#00f397': '#f4524a' }],
  eel: ['snake', { '#00d26a': '#a9784a', '#fcd53f': '#d9a566' }],
};
