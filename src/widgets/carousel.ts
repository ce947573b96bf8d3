import Swiper from 'swiper';
import { A11y, Autoplay, Pagination } from 'swiper/modules';

Swiper.use([A11y, Autoplay, Pagination]);
Object.assign(globalThis, { Swiper });
