/** A quantity of one item whose units share price, age, shelf life, wear and weight. */
export interface ItemLot {
  amount: number;
  price: number;
  /** day index on which it was made, -1 for none */
  dateOfManufacture: number;
  /** shelf life in days, -1 for none */
  quatilyGuaranteeDuration: number;
  durability: number | null;
  weight: number | null;
}

export type LotParams = Omit<ItemLot, 'amount'>;
export type StoredLot = Partial<ItemLot>;

export const PLAIN: Readonly<LotParams> = {
  price: 0,
  dateOfManufacture: -1,
  quatilyGuaranteeDuration: -1,
  durability: null,
  weight: null,
};

export function createLot(amount: number, params: Partial<LotParams> = PLAIN): ItemLot {
  const { price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight } = { ...PLAIN, ...params };
  return { amount, price, dateOfManufacture, quatilyGuaranteeDuration, durability, weight };
}

export function isSameKind(a: LotParams, b: LotParams): boolean {
  return (
    a.price === b.price &&
    a.dateOfManufacture === b.dateOfManufacture &&
    a.quatilyGuaranteeDuration === b.quatilyGuaranteeDuration &&
    (a.durability ?? null) === (b.durability ?? null) &&
    (a.weight ?? null) === (b.weight ?? null)
  );
}

/** the short form in which lots are stored: only what differs from a plain, empty lot */
export function packLot(lot: ItemLot): StoredLot {
  const stored: StoredLot = {};
  if (lot.amount) stored.amount = lot.amount;
  if (lot.price) stored.price = lot.price;
  if (lot.dateOfManufacture !== -1) stored.dateOfManufacture = lot.dateOfManufacture;
  if (lot.quatilyGuaranteeDuration !== -1) stored.quatilyGuaranteeDuration = lot.quatilyGuaranteeDuration;
  if (lot.durability) stored.durability = lot.durability;
  if (lot.weight) stored.weight = lot.weight;
  return stored;
}

/** Stored lots may come from anywhere, and one text among the amounts would turn every sum into a text. */
export function unpackLot(stored: StoredLot): ItemLot {
  return {
    amount: numberOr(stored.amount, 0),
    price: numberOr(stored.price, 0),
    dateOfManufacture: numberOr(stored.dateOfManufacture, -1),
    quatilyGuaranteeDuration: numberOr(stored.quatilyGuaranteeDuration, -1),
    durability: numberOr(stored.durability, 0) || null,
    weight: numberOr(stored.weight, 0) || null,
  };
}

function numberOr(value: unknown, fallback: number): number {
  const number = Number(value ?? fallback);
  return Number.isFinite(number) ? number : fallback;
}

/**
 * Joins lots of the same kind, each group at the place of its first lot.
 * Such twins only come from records that once doubled their lots, so the smallest amount of a group is
 * taken off once for every lot, unless it is too small (below `threshold`) to be a double.
 */
export function mergeLots(lots: ItemLot[], threshold: number): ItemLot[] {
  const groups: ItemLot[][] = [];
  for (const lot of lots) {
    const group = groups.find(([first]) => isSameKind(first, lot));
    if (group) group.push(lot);
    else groups.push([lot]);
  }
  return groups.map((group) => {
    if (group.length === 1) return group[0];
    const amounts = group.map((lot) => lot.amount);
    const least = Math.min(...amounts);
    const total = amounts.reduce((sum, amount) => sum + amount, 0);
    return { ...group[0], amount: total - (least < threshold ? 0 : group.length * least) };
  });
}
