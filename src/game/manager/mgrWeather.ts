/** The weather. Always dry so far. */
export class mgrWeather {
  static isRain(): boolean {
    return false;
  }
  static isWaterPuddles(_id: number): boolean {
    return false;
  }
}
