/**
 * Names of all item pictures: an item shows "2d/item/" + name. Most are called like the icon that draws them; tables
 * may take any. Each group lies in pages of its own: the first is needed from the first minute.
 */
export const ICONS = {
  items: words(`
  adhesive-bandage admission-tickets baby-bottle battery bell billed-cap blowfish bouquet canned-food check-mark
  closed-book coin crab credit-card cup-with-straw fallen-leaf feather fish fishing-pole flashlight four-leaf-clover
  frog gem-stone glowing-star high-voltage hiking-boot hook identification-card key kite label lobster low-battery
  megaphone money-bag movie-camera newspaper nut-and-bolt octopus oyster package page-with-curl pill red-envelope
  rock rolled-up-newspaper scroll shrimp socks spiral-shell sports-medal squid ticket top-hat tropical-fish turtle
  umbrella wood worm wrapped-gift
  `),
  food: words(`
  avocado bacon bagel baguette-bread banana beans beer-mug bell-pepper bento-box beverage-box birthday-cake
  blueberries bottle-with-popping-cork bowl-with-spoon bread broccoli brown-mushroom bubble-tea burrito butter candy
  carrot cheese-wedge cherries chestnut chocolate-bar chopsticks clinking-beer-mugs clinking-glasses cocktail-glass
  coconut cooked-rice cookie cooking croissant cucumber cupcake curry-rice custard cut-of-meat dango doughnut
  dumpling ear-of-corn egg eggplant falafel fish-cake-with-swirl flatbread fondue fork-and-knife fortune-cookie
  french-fries fried-shrimp garlic ginger-root glass-of-milk grapes green-apple green-salad hamburger honey-pot
  hot-beverage hot-dog hot-pepper ice ice-cream jar kiwi-fruit leafy-green lemon lollipop mango mate meat-on-bone
  melon moon-cake mushroom oden olive onion pancakes pea-pod peach peanuts pear pie pineapple pizza popcorn
  pot-of-food potato poultry-leg pouring-liquid pretzel red-apple rice-ball roasted-sweet-potato sake salt sandwich
  shallow-pan-of-food shaved-ice shortcake soft-ice-cream spaghetti spoon steaming-bowl strawberry stuffed-flatbread
  sushi taco takeout-box tangerine teacup-without-handle teapot tomato tropical-drink tumbler-glass waffle
  watermelon wine-glass
  `),
  goods: words(`
  1st-place-medal 2nd-place-medal 3rd-place-medal accordion alarm-clock amphora anchor ant artist-palette automobile
  axe backpack badminton balance-scale ballet-shoes balloon banjo bank baseball basket basketball bathtub bed
  bicycle bird black-cat blossom blue-book blue-circle blue-heart bone books boxing-glove brick briefcase
  broken-heart broom bucket bus butterfly cactus calendar camera camera-with-flash candle canoe carpentry-saw
  cat-face chains chair cherry-blossom chess-pawn cinema clamp clipboard cloud clutch-bag coat cockroach compass
  control-knobs couch-and-lamp crayon crown crystal-ball cyclone delivery-truck diya-lamp dog-face dollar-banknote
  dolphin door dress droplet drum duck eagle empty-nest envelope evergreen-tree file-folder film-frames fire
  fire-extinguisher flat-shoe flute flying-disc fountain-pen framed-picture front-facing-baby-chick game-die gear
  glasses gloves goggles graduation-cap green-book green-circle grinning-face-with-smiling-eyes guitar hammer
  hammer-and-wrench handbag hatching-chick headphone heart-with-arrow hedgehog herb hibiscus high-heeled-shoe
  honeybee hourglass-done hyacinth jeans joker joystick kick-scooter kimono ladder lady-beetle laptop
  leaf-fluttering-in-wind ledger light-bulb lipstick locked locked-with-key lotion-bottle lotus love-letter luggage
  magnet magnifying-glass-tilted-left mahjong-red-dragon mans-shoe mantelpiece-clock maple-leaf martial-arts-uniform
  memo microphone microscope military-helmet military-medal mirror mirror-ball moai mobile-phone money-with-wings
  motor-scooter musical-keyboard musical-note musical-notes musical-score nail-polish nazar-amulet necktie
  nest-with-eggs notebook notebook-with-decorative-cover old-key oncoming-automobile orange-book orange-circle owl
  page-facing-up paintbrush paperclip parrot pencil penguin pick pickup-truck ping-pong plunger postbox potted-plant
  purse pushpin puzzle-piece rabbit-face radio rainbow razor receipt red-heart red-paper-lantern
  rescue-workers-helmet ribbon ring ring-buoy roll-of-paper roller-skate rose running-shoe safety-pin safety-vest
  sailboat satellite-antenna saxophone scarf scissors screwdriver seedling sewing-needle shamrock shark
  shopping-bags shopping-cart shorts shower skateboard sled sleeping-face slot-machine smiling-face-with-hearts
  smiling-face-with-sunglasses snail snake snowflake snowman soap soccer-ball sparkles sparkling-heart speedboat
  spiral-calendar sponge star stethoscope stopwatch straight-ruler sun sun-with-face sunflower sunglasses swan
  syringe t-shirt taxi teddy-bear telephone telescope television tennis test-tube thong-sandal toilet toolbox
  toothbrush trophy trumpet tulip umbrella-with-rain-drops unlocked video-camera video-game violin volleyball watch
  wheel white-flower wind-chime window womans-boot womans-clothes womans-hat world-map wrench yarn yellow-square
  yen-banknote yo-yo
  `),
};

function words(text: string): string[] {
  return text.trim().split(/\s+/);
}

type Variant = [icon: string, recolour: Record<string, string>];

const fish = (body: string, fins: string): Variant => ['fish', { '#00a6ed': body, '#0074ba': fins }];
const reefFish = (face: string, body: string, fins: string): Variant => [
  'tropical-fish',
  { '#635994': face, '#8d65c5': face, '#00a6ed': body, '#f9c23c': fins },
];
const stone = (light: string, middle: string, dark: string): Variant => [
  'rock',
  { '#e6e6e6': light, '#d3d3d3': light, '#9b9b9b': middle, '#636363': dark },
];
const gem = (light: string, middle: string, dark: string): Variant => [
  'gem-stone',
  { '#b4f6fc': light, '#aeddff': light, '#26eafc': light, '#00a6ed': middle, '#0084ce': middle, '#1c5cd7': dark },
];
const ticket = (paper: string, print: string): Variant => ['ticket', { '#f9c23c': paper, '#d3883e': print }];
const cap = (light: string, middle: string, dark: string): Variant => [
  'billed-cap',
  { '#8bafff': light, '#6683ff': middle, '#6a8cff': middle, '#526ce3': dark, '#3c378c': dark },
];
const shirt = (cloth: string, print: string): Variant => [
  't-shirt',
  { '#86d72f': cloth, '#44911b': print, '#c3ef3c': print, '#00d26a': print },
];
const umbrella = (cloth: string, dark: string): Variant => ['umbrella', { '#8d65c5': cloth, '#433b6b': dark }];
const rod = (pole: string, reel: string): Variant => ['fishing-pole', { '#6d4534': pole, '#533566': reel }];
const book = (cover: string, back: string): Variant => ['closed-book', { '#ca0b4a': cover, '#990838': back }];

/** The same icon in other colours. */
export const VARIANTS: Record<string, Variant> = {
  'crucian-carp': fish('#9aa7b5', '#6b7888'),
  'grass-carp': fish('#7fa65a', '#567a3a'),
  'black-carp': fish('#55606e', '#363f4a'),
  'red-carp': fish('#f2703a', '#c54a1c'),
  'golden-carp': fish('#ffc62e', '#e0930c'),
  'silver-fish': fish('#d8e2ea', '#a5b5c4'),
  'night-fish': fish('#7a5fc9', '#4a3790'),
  perch: reefFish('#4f7a3a', '#a9c25a', '#e58b3a'),
  'mandarin-fish': reefFish('#5b4632', '#d2a65a', '#7a5b3a'),
  'sun-fish': reefFish('#e2582c', '#ffb02e', '#fff1b8'),
  'raw-stone-green': stone('#b9d8c0', '#7da98a', '#4f7a5e'),
  'raw-stone-brown': stone('#e0c8a8', '#b08f68', '#7a5b3c'),
  'raw-stone-red': stone('#f0b9a8', '#c97a66', '#8c4638'),
  'raw-stone-purple': stone('#d6c5ec', '#9d86c2', '#67508c'),
  'raw-stone-gold': stone('#ffe6a0', '#e0aa3c', '#a36f14'),
  'raw-stone-black': stone('#8a8f9c', '#565b69', '#2f323c'),
  jade: gem('#c8f5da', '#36c28a', '#12805a'),
  ruby: gem('#ffc6c6', '#f4524a', '#a81e2c'),
  amber: gem('#fff0b0', '#ffb02e', '#c4720c'),
  amethyst: gem('#e9d6ff', '#9a6ae6', '#5c35a8'),
  'blue-ticket': ticket('#59bdf5', '#1779bd'),
  'red-ticket': ticket('#ff8a7a', '#bd2f2f'),
  'purple-ticket': ticket('#b894f2', '#6b41b8'),
  'green-ticket': ticket('#7bdc9c', '#1d8f49'),
  'red-cap': cap('#ff8f80', '#f4524a', '#a82828'),
  'green-cap': cap('#86e0a4', '#36c26b', '#1b7a40'),
  'white-top-hat': ['top-hat', { '#533566': '#f4efe4', '#321b41': '#cfc6b6' }],
  'orange-hoodie': ['coat', { '#f3c07b': '#ff9430', '#f3ad61': '#f5821e', '#e19747': '#cf6512', '#ffdea7': '#ffd7a8' }],
  'blue-shirt': shirt('#4b9fe0', '#2a6fae'),
  'flower-shirt': shirt('#ff8fa3', '#ffe27a'),
  'red-umbrella': umbrella('#f4524a', '#a82828'),
  'yellow-umbrella': umbrella('#ffc62e', '#c4820c'),
  'bamboo-rod': rod('#b5a03c', '#6b5a1c'),
  'steel-rod': rod('#7b8799', '#39414f'),
  'red-worm': ['worm', { '#ff8687': '#d9443c', '#e39d89': '#a32a28' }],
  'green-worm': ['worm', { '#ff8687': '#7ecb4f', '#e39d89': '#4f8f2c' }],
  'flower-book': book('#ff6d9a', '#c43a68'),
  'music-book': book('#2fabf0', '#1779bd'),
  'photo-book': book('#4b4b63', '#2b2b3c'),
  'manners-book': book('#36c26b', '#1d8f49'),
  'gold-key': ['old-key', {}],
};

/** Drawn by hand, since no icon shows them. */
export const DRAWN = [
  'gold-bar',
  'necklace',
  'perfume',
  'record',
  'seeds',
  'water-filter',
  'cloth',
  'disinfectant',
] as const;

export const ITEM_NAMES: readonly string[] = [...Object.values(ICONS).flat(), ...Object.keys(VARIANTS), ...DRAWN];
