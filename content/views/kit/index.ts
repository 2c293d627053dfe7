export * from './buttons';
export * as colours from './colours';
export * from './hud';
export * from './items';
export * from './phone';
export * from './props';
export * from './surfaces';
export * from './texts';
