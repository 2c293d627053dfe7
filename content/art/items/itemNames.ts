/**
 * Names of all item pictures: an item shows "2d/item/" + name. Most are called like the icon that draws them; tables
 * may take any.
 */
const icons = `
1st-place-medal 2nd-place-medal 3rd-place-medal accordion adhesive-bandage admission-tickets alarm-clock amphora
anchor ant artist-palette automobile avocado axe baby-bottle backpack bacon badminton bagel baguette-bread
balance-scale ballet-shoes balloon banana banjo bank baseball basket basketball bathtub battery beans bed beer-mug
bell bell-pepper bento-box beverage-box bicycle billed-cap bird birthday-cake black-cat blossom blowfish blue-book
blue-circle blue-heart blueberries bone books bottle-with-popping-cork bouquet bowl-with-spoon boxing-glove bread
brick briefcase broccoli broken-heart broom brown-mushroom bubble-tea bucket burrito bus butter butterfly cactus
calendar camera camera-with-flash candle candy canned-food canoe carpentry-saw carrot cat-face chains chair
check-mark cheese-wedge cherries cherry-blossom chess-pawn chestnut chocolate-bar chopsticks cinema clamp
clinking-beer-mugs clinking-glasses clipboard closed-book cloud clutch-bag coat cockroach cocktail-glass coconut
coin compass control-knobs cooked-rice cookie cooking couch-and-lamp crab crayon credit-card croissant crown
crystal-ball cucumber cup-with-straw cupcake curry-rice custard cut-of-meat cyclone dango delivery-truck diya-lamp
dog-face dollar-banknote dolphin door doughnut dress droplet drum duck dumpling eagle ear-of-corn egg eggplant
empty-nest envelope evergreen-tree falafel fallen-leaf feather file-folder film-frames fire fire-extinguisher fish
fish-cake-with-swirl fishing-pole flashlight flat-shoe flatbread flute flying-disc fondue fork-and-knife
fortune-cookie fountain-pen four-leaf-clover framed-picture french-fries fried-shrimp frog front-facing-baby-chick
game-die garlic gear gem-stone ginger-root glass-of-milk glasses gloves glowing-star goggles graduation-cap grapes
green-apple green-book green-circle green-salad grinning-face-with-smiling-eyes guitar hamburger hammer
hammer-and-wrench handbag hatching-chick headphone heart-with-arrow hedgehog herb hibiscus high-heeled-shoe
high-voltage hiking-boot honey-pot honeybee hook hot-beverage hot-dog hot-pepper hourglass-done hyacinth ice
ice-cream identification-card jar jeans joker joystick key kick-scooter kimono kite kiwi-fruit label ladder
lady-beetle laptop leaf-fluttering-in-wind leafy-green ledger lemon light-bulb lipstick lobster locked
locked-with-key lollipop lotion-bottle lotus love-letter low-battery luggage magnet magnifying-glass-tilted-left
mahjong-red-dragon mango mans-shoe mantelpiece-clock maple-leaf martial-arts-uniform mate meat-on-bone megaphone
melon memo microphone microscope military-helmet military-medal mirror mirror-ball moai mobile-phone money-bag
money-with-wings moon-cake motor-scooter movie-camera mushroom musical-keyboard musical-note musical-notes
musical-score nail-polish nazar-amulet necktie nest-with-eggs newspaper notebook notebook-with-decorative-cover
nut-and-bolt octopus oden old-key olive oncoming-automobile onion orange-book orange-circle owl oyster package
page-facing-up page-with-curl paintbrush pancakes paperclip parrot pea-pod peach peanuts pear pencil penguin pick
pickup-truck pie pill pineapple ping-pong pizza plunger popcorn postbox pot-of-food potato potted-plant poultry-leg
pouring-liquid pretzel purse pushpin puzzle-piece rabbit-face radio rainbow razor receipt red-apple red-envelope
red-heart red-paper-lantern rescue-workers-helmet ribbon rice-ball ring ring-buoy roasted-sweet-potato rock
roll-of-paper rolled-up-newspaper roller-skate rose running-shoe safety-pin safety-vest sailboat sake salt sandwich
satellite-antenna saxophone scarf scissors screwdriver scroll seedling sewing-needle shallow-pan-of-food shamrock
shark shaved-ice shopping-bags shopping-cart shortcake shorts shower shrimp skateboard sled sleeping-face
slot-machine smiling-face-with-hearts smiling-face-with-sunglasses snail snake snowflake snowman soap soccer-ball
socks soft-ice-cream spaghetti sparkles sparkling-heart speedboat spiral-calendar spiral-shell sponge spoon
sports-medal squid star steaming-bowl stethoscope stopwatch straight-ruler strawberry stuffed-flatbread sun
sun-with-face sunflower sunglasses sushi swan syringe t-shirt taco takeout-box tangerine taxi teacup-without-handle
teapot teddy-bear telephone telescope television tennis test-tube thong-sandal ticket toilet tomato toolbox
toothbrush top-hat trophy tropical-drink tropical-fish trumpet tulip tumbler-glass turtle umbrella
umbrella-with-rain-drops unlocked video-camera video-game violin volleyball waffle watch watermelon wheel
white-flower wind-chime window wine-glass womans-boot womans-clothes womans-hat wood world-map worm wrapped-gift
wrench yarn yellow-square yen-banknote yo-yo
`;

const plain = icons.trim().split(/\s+/);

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

export const ITEM_NAMES: readonly string[] = [...plain, ...Object.keys(VARIANTS), ...DRAWN];
export const PLAIN_ICONS: readonly string[] = plain;
