/*
 * Covers mail, pictures, maps, regions, routes, files, vibration and notifications. A missing
 * value and a wrong one often have separate codes: "VYL-CNT-185" is for a vibration time that is
 * missing, "VYL-CNT-132" for one that isn't greater than zero. The radius has such a pair in
 * "VYL-CNT-179" and "VYL-CNT-180", the position in "VYL-CNT-181" and "VYL-CNT-182", and the end of
 * a route in "VYL-CNT-188" and "VYL-CNT-189". All are errors with one button except "VYL-CNT-225",
 * which asks a question.
 */
import { messageTexts } from '../catalogue.ts';

/** What the app says when a request to the phone lacks something, and about the phone's notifications. */
export const messages = messageTexts({
  'VYL-CNT-077': {
    type: 'E',
    en: 'This service of the phone could not be started.',
    hi: 'फ़ोन की यह सेवा शुरू नहीं हो सकी।',
  },
  'VYL-CNT-082': {
    type: 'E',
    en: 'Choose whether the bank or your phone sends the mail.',
    hi: 'चुनें कि मेल बैंक भेजे या आपका फ़ोन।',
  },
  'VYL-CNT-092': {
    type: 'E',
    en: 'A place on the map has no valid position.',
    hi: 'मानचित्र के किसी स्थान की स्थिति मान्य नहीं है।',
  },
  'VYL-CNT-099': {
    type: 'E',
    en: 'The location cannot be followed in this way.',
    hi: 'स्थान की जानकारी इस तरह नहीं ली जा सकती।',
  },
  'VYL-CNT-125': {
    type: 'E',
    en: 'The distance or time between two location updates is missing.',
    hi: 'दो स्थान अपडेट के बीच की दूरी या समय नहीं दिया गया है।',
  },
  'VYL-CNT-132': {
    type: 'E',
    en: 'The vibration time must be greater than zero.',
    hi: 'कंपन का समय शून्य से अधिक होना चाहिए।',
  },
  'VYL-CNT-166': {
    type: 'E',
    en: 'This service of the phone is not available on this screen.',
    hi: 'फ़ोन की यह सेवा इस स्क्रीन पर उपलब्ध नहीं है।',
  },
  'VYL-CNT-167': {
    type: 'E',
    en: 'This service of the phone cannot be used on this screen.',
    hi: 'फ़ोन की इस सेवा का उपयोग इस स्क्रीन पर नहीं किया जा सकता।',
  },
  'VYL-CNT-168': {
    type: 'E',
    en: 'Choose what to do with the picture.',
    hi: 'चुनें कि चित्र का क्या करना है।',
  },
  'VYL-CNT-169': {
    type: 'E',
    en: 'The file name of the picture is missing.',
    hi: 'चित्र की फ़ाइल का नाम नहीं दिया गया है।',
  },
  'VYL-CNT-170': {
    type: 'E',
    en: 'The place for the picture on the screen is missing.',
    hi: 'स्क्रीन पर चित्र का स्थान नहीं दिया गया है।',
  },
  'VYL-CNT-172': {
    type: 'E',
    en: 'Please write the text of the mail.',
    hi: 'कृपया मेल का संदेश लिखें।',
  },
  'VYL-CNT-173': {
    type: 'E',
    en: "Please enter the recipient's mail address.",
    hi: 'कृपया प्राप्तकर्ता का ईमेल पता दर्ज करें।',
  },
  'VYL-CNT-174': {
    type: 'E',
    en: 'Please enter the subject of the mail.',
    hi: 'कृपया मेल का विषय दर्ज करें।',
  },
  'VYL-CNT-175': {
    type: 'E',
    en: 'The reference of the mail is missing.',
    hi: 'मेल का संदर्भ नहीं दिया गया है।',
  },
  'VYL-CNT-176': {
    type: 'E',
    en: 'Please choose the kind of region.',
    hi: 'कृपया क्षेत्र का प्रकार चुनें।',
  },
  'VYL-CNT-177': {
    type: 'E',
    en: 'The region must be a list of countries or a circle on the map.',
    hi: 'क्षेत्र देशों की सूची या मानचित्र पर एक वृत्त होना चाहिए।',
  },
  'VYL-CNT-178': {
    type: 'E',
    en: 'Please choose at least one country.',
    hi: 'कृपया कम से कम एक देश चुनें।',
  },
  'VYL-CNT-179': {
    type: 'E',
    en: 'Please enter the radius.',
    hi: 'कृपया त्रिज्या दर्ज करें।',
  },
  'VYL-CNT-180': {
    type: 'E',
    en: 'The radius must be greater than zero.',
    hi: 'त्रिज्या शून्य से अधिक होनी चाहिए।',
  },
  'VYL-CNT-181': {
    type: 'E',
    en: 'Please enter the position.',
    hi: 'कृपया स्थिति दर्ज करें।',
  },
  'VYL-CNT-182': {
    type: 'E',
    en: 'The position is not a valid latitude and longitude.',
    hi: 'स्थिति का अक्षांश और देशांतर मान्य नहीं है।',
  },
  'VYL-CNT-183': {
    type: 'E',
    en: 'The name of the application is missing.',
    hi: 'एप्लिकेशन का नाम नहीं दिया गया है।',
  },
  'VYL-CNT-184': {
    type: 'E',
    en: 'The key of the file is missing.',
    hi: 'फ़ाइल की कुंजी नहीं दी गई है।',
  },
  'VYL-CNT-185': {
    type: 'E',
    en: 'The vibration time is missing.',
    hi: 'कंपन का समय नहीं दिया गया है।',
  },
  'VYL-CNT-187': {
    type: 'E',
    en: 'The start of the route is not a valid position.',
    hi: 'मार्ग के आरंभ की स्थिति मान्य नहीं है।',
  },
  'VYL-CNT-188': {
    type: 'E',
    en: 'Please choose where the route ends.',
    hi: 'कृपया चुनें कि मार्ग कहाँ समाप्त हो।',
  },
  'VYL-CNT-189': {
    type: 'E',
    en: 'The end of the route is not a valid position.',
    hi: 'मार्ग के अंत की स्थिति मान्य नहीं है।',
  },
  'VYL-CNT-190': {
    type: 'E',
    en: 'The file to read is missing.',
    hi: 'पढ़ी जाने वाली फ़ाइल नहीं दी गई है।',
  },
  'VYL-CNT-191': {
    type: 'E',
    en: 'The file to write is missing.',
    hi: 'लिखी जाने वाली फ़ाइल नहीं दी गई है।',
  },
  'VYL-CNT-192': {
    type: 'E',
    en: 'The list of nearby places is missing.',
    hi: 'आस-पास के स्थानों की सूची नहीं दी गई है।',
  },
  'VYL-CNT-194': {
    type: 'E',
    en: 'Choose whether the log is sent.',
    hi: 'चुनें कि लॉग भेजा जाए या नहीं।',
  },
  'VYL-CNT-225': {
    type: 'C',
    en: 'You have a new notification. Do you want to open it?',
    hi: 'आपके लिए एक नई सूचना है। क्या आप उसे खोलना चाहते हैं?',
  },
});

/**
 * Makes these codes known to the types in the catalogue. The merged table in `texts.ts` doesn't
 * depend on this block, as it reads the exported `messages` itself. Without the block the texts
 * would still be there at run time, but `MessageCode` of the catalogue wouldn't include their
 * codes.
 */
declare module '../catalogue.ts' {
  // Takes its members from the table, so a new entry above needs no second declaration.
  // `messageTexts` keeps each `type` and text as a literal type, and the catalogue sorts the codes
  // by them. "VYL-CNT-225" has type "C" and so counts as a `TwoButtonMessageCode`. No text here
  // contains "<#>", so none of these codes is an `OpenMessageCode`.
  interface Messages extends Own<typeof messages> {}
}
