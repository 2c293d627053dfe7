/** Brings the tools of those who make the game. Players never load them. */
export const loadTools = () => import('./developers');
