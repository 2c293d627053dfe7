/**
 * Tells the compiler the shapes and overlap tests of the sat library. With no import at the top
 * level, it declares the module instead of extending one.
 */
declare module 'sat' {
  class Vector {
    x: number;
    y: number;
    constructor(x?: number, y?: number);
  }
  class Polygon {
    pos: Vector;
    points: Vector[];
    calcPoints: Vector[];
    /** corners counter-clockwise with y up */
    constructor(pos: Vector, points: Vector[]);
  }
  class Circle {
    pos: Vector;
    r: number;
    offset: Vector;
    constructor(pos: Vector, r: number);
  }
  class Response {
    overlap: number;
    overlapN: Vector;
    overlapV: Vector;
    /**
     * Needed before a response is used again: the polygon tests replace its overlap just when they
     * find a smaller one.
     */
    clear(): this;
  }
  const SAT: {
    Vector: typeof Vector;
    Polygon: typeof Polygon;
    Circle: typeof Circle;
    Response: typeof Response;
    testPolygonPolygon(a: Polygon, b: Polygon, response?: Response): boolean;
    testPolygonCircle(a: Polygon, b: Circle, response?: Response): boolean;
    testCirclePolygon(a: Circle, b: Polygon, response?: Response): boolean;
    testCircleCircle(a: Circle, b: Circle, response?: Response): boolean;
  };
  export default SAT;
}
