/*
 * Hands on the vMark layout unchanged, so both names give the same template.
 */
import mark from './vMark';

export default mark;
