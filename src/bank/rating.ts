/*
 * Fetches the rating form and sends back the customer's rating or their choice to skip it. The
 * three requests go to one service, which is told by Type what is wanted: FETCH, SUBMIT or CANCEL.
 * The last two share one reading of the reply.
 */
import { allOf, codes, meant, statuses } from './answers.ts';
import type { Said, Service } from './service.ts';

export interface RatingOption {
  optionId: string;
  optionDescription: string;
}

export interface Question {
  ratingId: string;
  questionId: string;
  questionDescription: string;
  optionsRequestList: RatingOption[];
}

export interface RatingQuestion {
  templateId: string;
  questionRequestList: Question[];
}

/** Where the app offers the rating, and the stars after which the phone's own dialog comes. */
export interface Flags {
  FeedbackLogoutIsEnable: string;
  FeedbackRateusIsEnable: string;
  FeedbackIOSInAppRate: string;
  FeedbackAndroidInAppRate: string;
}

export const fetchQuestions: Service<
  { Type: 'FETCH' },
  { Status: string; Response?: RatingQuestion; FeedbackResponse?: Flags }
> = {
  name: 'FetchFeedbackTemplate',
  callId: '',
  // Response and FeedbackResponse may be missing even when Status reads as success, so callers
  // have to check for both.
  says: ({ Status }) => ({ verdict: meant(Status, statuses) }),
};

interface Taken {
  Status: string;
  StatusCode: string;
}

/**
 * Status and StatusCode are judged together. No reason is passed on, so a failure brings no text
 * from here.
 */
const says = ({ Status, StatusCode }: Taken): Said => ({
  verdict: allOf(meant(Status, statuses), meant(StatusCode, codes)),
});

export const sendRating: Service<
  {
    Type: 'SUBMIT';
    Rating: number;
    Comments: string;
    TemplateId: string;
    QuestionId: string;
    QuestionDescription: string;
    InApp: string;
    LogoutFeedBack: string;
    RateusFeedback: string;
    FeedBack: string;
    AppVersion: string;
    /**
     * The fetched options can't be passed on as they are: optionId has to become OptionId, and
     * optionDescription OptionDescription.
     */
    OptionsReqList: { OptionId: string; OptionDescription: string }[];
  },
  Taken
> = { name: 'FetchFeedbackTemplate', callId: '', says };

export const skipRating: Service<
  {
    Type: 'CANCEL';
    AppVersion: string;
    InAppSkip: string;
    LogoutFeedBackSkip: string;
    RateusFeedBackSkip: string;
  },
  Taken
> = { name: 'FetchFeedbackTemplate', callId: '', says };
