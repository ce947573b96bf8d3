import { showFault } from '../rules/rules.ts';

const isAbove = (element: Element, consent: Element): boolean =>
  (element.compareDocumentPosition(consent) & Node.DOCUMENT_POSITION_FOLLOWING) !== 0;

/**
 * A consent covers the facts that the app shows above it in its view. If they are shown again, the customer must agree
 * again. What customers enter or select themselves takes no tick away.
 */
export function renewConsents(facts: Element): void {
  const view = facts.closest('[data-view], .rolepage');
  for (const consent of view?.querySelectorAll<HTMLInputElement>('.check-consent input:checked') ?? []) {
    if (!isAbove(facts, consent)) continue;
    consent.checked = false;
    showFault(consent.id);
  }
}
