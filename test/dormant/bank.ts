import type { Page } from '@playwright/test';

// biome-ignore lint/suspicious/noExplicitAny: every service has a body of its own shape.
type Answer = (body: any, header: Record<string, string>) => object | 'failure' | 'silence';

/** Answers requests to some services instead of the bank. */
export async function answerRequests(page: Page, services: Record<string, Answer>): Promise<void> {
  await page.route('**/middleware', (route) => {
    // The app also checks whether the bank is there at all.
    if (route.request().method() === 'HEAD') return route.fallback();
    const { fernlightHeader, fernlightBody } = route.request().postDataJSON();
    const answer = services[fernlightHeader.interfaceId]?.(fernlightBody, fernlightHeader);
    if (!answer) return route.fallback();
    if (answer === 'silence') return route.abort();
    const status = answer === 'failure' ? answer : 'success';
    const body = answer === 'failure' ? {} : answer;
    return route.fulfill({ json: { fernlightHeader: { status }, fernlightBody: body } });
  });
}
