/*
 * Gives the app its questions for a rating and decides whether to ask for one at logout. The
 * decision rests on two values per phone: how often the questions were fetched, and whether a
 * rating was sent. Fetching raises the count, and sending a rating ends the asking at logout.
 */
import { fetchQuestions, type RatingQuestion, sendRating, skipRating } from '../../../src/bank/rating.ts';
import { perPhone } from '../phone.ts';
import { answers, type Services } from '../service.ts';

/**
 * The IDs are built from the rating: for 2, the question is Q2 and its options are Q2-1, Q2-2 and
 * so on. Inside this function, `answers` is the list of texts and not the imported helper.
 */
const question = (ratingId: number, questionDescription: string, answers: string[]) => ({
  ratingId: String(ratingId),
  questionId: `Q${ratingId}`,
  questionDescription,
  optionsRequestList: answers.map((optionDescription, index) => ({
    optionId: `Q${ratingId}-${index + 1}`,
    optionDescription,
  })),
});

/**
 * There is one question for each rating from 1 to 5.
 */
const template: RatingQuestion = {
  templateId: 'T12',
  questionRequestList: [
    question(1, 'What went wrong?', ['It is slow', 'Something failed', 'I did not find what I need']),
    question(2, 'What should be better?', ['Speed', 'Looks', 'More services']),
    question(3, 'What would make it better?', ['Speed', 'Looks', 'More services']),
    question(4, 'What do you like?', ['Quick payments', 'Easy to use', 'Many services']),
    question(5, 'What do you like most?', ['Quick payments', 'Easy to use', 'Many services']),
  ],
};

/** How often the customer has logged in on a phone, and whether they have rated the app. */
const visits = perPhone(() => ({ count: 0, hasRated: false }));

export const services: Services = {
  'FetchFeedbackTemplate FETCH': answers(fetchQuestions, (_request, phone) => {
    const visit = visits(phone);
    // The count goes up before it is compared: the first fetch makes it 1 and gives N, the second
    // makes it 2 and gives Y.
    visit.count += 1;
    const FeedbackResponse = {
      // At the first logout, customers don't know the app well enough to rate it.
      FeedbackLogoutIsEnable: visit.count > 1 && !visit.hasRated ? 'Y' : 'N',
      FeedbackRateusIsEnable: 'Y',
      FeedbackIOSInAppRate: '4,5',
      FeedbackAndroidInAppRate: '4,5',
    };
    return { Status: 'Success', Response: template, FeedbackResponse };
  }),
  'FetchFeedbackTemplate SUBMIT': answers(sendRating, (_request, phone) => {
    // Only a sent rating is remembered. Skipping changes nothing, so the customer is asked again
    // at the next logout.
    visits(phone).hasRated = true;
    return { Status: 'Success', StatusCode: '0' };
  }),
  'FetchFeedbackTemplate CANCEL': answers(skipRating, () => ({ Status: 'Success', StatusCode: '0' })),
};
