/** The bank's partners, by the bank's names for them. */
export const brokers = {
  'GEOJIT INVESTMENTS LIMITED': {
    label: 'Geojit Investments Limited',
    Type: 'GEOJIT',
    event: 'OnlineTrading_Geojit',
  },
  'RELIGARE BROKING LIMITED': {
    label: 'Religare Broking Limited',
    Type: 'RELIGAREONLINE',
    event: 'OnlineTrading_Religare',
  },
};

export type Broker = keyof typeof brokers;

export const brokerTerms = 'GeojitModal_main_div';
