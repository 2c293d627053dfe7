/*
 * Holds the tests that a node asks through `check` each time it is evaluated, not just when it
 * starts. Some call a function, others compare a value in the database, which `BTNode.activate`
 * hands over; a test used without a node needs it set by hand.
 */
import type { Database } from './Database';

export enum FloatFunction {
  LessThan = 1,
  LessThanOrEqualTo = 2,
  GreaterThan = 3,
  GreaterThanOrEqualTo = 4,
  EqualTo = 5,
}

export enum NullFunction {
  NotNull = 1,
  Null = 2,
}

/** Says whether its node may run. */
export class BTPrecondition {
  database!: Database;

  check(): boolean {
    return true;
  }
}

export class BTPreconditionFun extends BTPrecondition {
  constructor(readonly func: () => boolean) {
    super();
  }
  override check(): boolean {
    // Just true itself counts, so a function that yields an object or a text has to turn it into a
    // boolean.
    return this.func() === true;
  }
}

export abstract class BTPreconditionUseDB extends BTPrecondition {
  constructor(protected readonly _dataToCheck: string) {
    super();
  }
}

/** An unwritten key equals neither true nor false. */
export class BTPreconditionBool extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly rhs: boolean,
  ) {
    super(key);
  }
  override check(): boolean {
    return this.database.getData(this._dataToCheck) === this.rhs;
  }
}

export class BTPreconditionNull extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly func: NullFunction,
  ) {
    super(key);
  }
  override check(): boolean {
    const value = this.database.getData(this._dataToCheck);
    // Compares two yes-or-no answers. For a missing value with `NotNull` it is true === false, so
    // the check fails; for a stored false it is false === false, so it passes. 0 and false
    // therefore count as set.
    return (value === undefined || value === null) === (this.func === NullFunction.Null);
  }
}

/** there is something under the key */
export const isSet = (key: string) => new BTPreconditionNull(key, NullFunction.NotNull);

export class BTPreconditionFloat extends BTPreconditionUseDB {
  constructor(
    key: string,
    readonly rhs: number,
    readonly func: FloatFunction,
  ) {
    super(key);
  }
  override check(): boolean {
    const value = this.database.getData<number>(this._dataToCheck);
    // A missing value fails each comparison. Without this line null would count as 0 and pass as
    // less than 5.
    if (value === undefined || value === null) return false;
    switch (this.func) {
      case FloatFunction.LessThan:
        return value < this.rhs;
      case FloatFunction.LessThanOrEqualTo:
        return value <= this.rhs;
      case FloatFunction.GreaterThan:
        return value > this.rhs;
      case FloatFunction.GreaterThanOrEqualTo:
        return value >= this.rhs;
      case FloatFunction.EqualTo:
        return value === this.rhs;
    }
  }
}
