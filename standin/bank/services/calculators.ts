import type { GoldProducts } from '../../../src/screens/calculators/goldProducts';
import type { Services } from '../service';

export const services: Services = {
  GoldLoanCalculator: (): GoldProducts => ({
    StatusCode: '0',
    Response: [
      { Category: 'Agriculture', '22CartGramRate': '4300', '24CartGramRate': '4700' },
      { Category: 'Business', '22CartGramRate': '4150', '24CartGramRate': '4550' },
      { Category: 'Personal', '22CartGramRate': '4000', '24CartGramRate': '4500' },
    ],
  }),
};
