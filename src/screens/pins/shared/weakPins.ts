type Pair = [one: number, next: number];

const ascends = ([one, next]: Pair) => next === (one + 1) % 10;
const descends = ([one, next]: Pair) => next === one - 1;
const repeats = ([one, next]: Pair) => next === one;

/** Whether a new PIN is hard enough to guess. An MPIN has four digits, any other PIN six. */
export function validatePin(pin: string | number, kind: string): boolean {
  const text = String(pin);
  const digits = Array.from({ length: kind === 'mPin' ? 4 : 6 }, (_, index) =>
    Number.parseInt(text[index], 10),
  );
  const pairs = digits.slice(1).map((next, index): Pair => [digits[index], next]);
  if (kind !== 'mPin') return ![ascends, descends, repeats].some((rule) => pairs.every(rule));
  const [first, second, third] = pairs;
  const runs = [ascends, descends].some((rule) => rule(second) && (rule(first) || rule(third)));
  return !runs && ![first, second, third].some(repeats);
}
