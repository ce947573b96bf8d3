export const ids = {
  category: 'addBiller_billerCategory',
  biller: 'billerList',
  parameters: 'billerParameters',
  sample: 'sampleBill',
  sampleSheet: 'billerimage_main_div',
  samplePicture: 'billerlogo_image',
} as const;

/** Fields for what billers need to know: typed, or chosen from a list. */
export const typedFields = ['AuthRef1', 'AuthRef2', 'AuthRef3', 'AuthRef4', 'AuthRef5'];
export const listField = 'AuthRef6';
