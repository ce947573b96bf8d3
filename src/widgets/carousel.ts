/*
 * Registers Swiper's accessibility and pagination modules, then shares it through globalThis.
 */
import Swiper from 'swiper';
import { A11y, Pagination } from 'swiper/modules';

Swiper.use([A11y, Pagination]);
Object.assign(globalThis, { Swiper });
