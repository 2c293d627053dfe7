/*
 * Has vitest call closeBrowsers once the tests are done.
 */
import { afterAll } from 'vitest';
import { closeBrowsers } from './browser';

afterAll(closeBrowsers);
