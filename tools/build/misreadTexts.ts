import {
  type Expression,
  isBinaryExpression,
  isCallExpression,
  isNewExpression,
  isPropertyAccessExpression,
  type Node,
  SyntaxKind,
} from 'typescript/ast';
import type { Project } from './project.ts';
import type { Source } from './sources.ts';

const sums = [SyntaxKind.PlusToken, SyntaxKind.MinusToken];
const bySize = [
  SyntaxKind.LessThanToken,
  SyntaxKind.LessThanEqualsToken,
  SyntaxKind.GreaterThanToken,
  SyntaxKind.GreaterThanEqualsToken,
];
const comparisons = [...bySize, SyntaxKind.EqualsEqualsEqualsToken, SyntaxKind.ExclamationEqualsEqualsToken];

/** How the name of an amount ends. Names and counts may be compared and added as they are. */
const amount = /(am(oun)?t|bal(ance)?(avail\w*)?|limit|charges?|fees?|price)\W*$/i;

/** How the name of a day ends, such as "dueDate" or "PaidOn". A mandate is none. */
const day = /((?<!an)date|day|D(ate|ay|ATE|AY)|[a-z]On)\W*$/;

/**
 * Amounts are texts, as customers type them and the bank writes them. As a text, "900" is more than "1000"; Number("1,000")
 * is NaN, and no amount is more than that; and Number("0.1") + Number("0.2") is 0.30000000000000004. So are days: as a
 * text, "05-Sep-2026" comes after "02-Oct-2026".
 */
export function misreadTexts(scripts: Source[], { program, checker }: Project): string[] {
  const isNumber = (node: Expression) => isCallExpression(node) && node.expression.getText() === 'Number';
  const isText = (node: Expression) =>
    /^(string$|")/.test(checker.typeToString(checker.getTypeAtLocation(node)));
  // A script knows the form of a day that it writes itself, such as '2026-04-01'.
  const isGiven = (node: Expression) => isText(node) && /^[\w.?!]+$/.test(node.getText());
  const adviceOn = (node: Node): string | undefined => {
    if (isNewExpression(node) && node.expression.getText() === 'Date' && node.arguments?.some(isGiven))
      return 'takes 05-11-2026 for the 11th of May. Use readMoment()';
    const [operator, ...sides] = partsOf(node);
    const isBySize = bySize.includes(operator) && sides.every(isText);
    if (isBySize && sides.every((side) => day.test(side.getText())))
      return 'compares days as texts. Compare readMoment() of both';
    const amounts = sides.filter((side) => amount.test(side.getText()));
    if (sums.includes(operator) && amounts.some(isNumber))
      return 'adds binary fractions. Add hundredths() of both, and write the sum with plainAmount()';
    const isWrong = isBySize || (comparisons.includes(operator) && sides.every(isNumber));
    if (amounts.length === 0 || !isWrong) return undefined;
    return "doesn't count in hundredths. Use isAtLeast() or isAtMost() in a rule, and hundredths() elsewhere";
  };
  // The formats read days for the rest of the app.
  const others = scripts.filter(({ path }) => !path.startsWith('src/runtime/formats/'));
  return others.flatMap(({ path }) => {
    const faults: string[] = [];
    const collect = (node: Node): void => {
      node.forEachChild(collect);
      const advice = adviceOn(node);
      if (advice) faults.push(`${path}: "${node.getText()}" ${advice}`);
    };
    collect(program.getSourceFile(path)!);
    return faults;
  });
}

/** The operator of a sum or a comparison, and its two sides. */
function partsOf(node: Node): [operator: SyntaxKind, ...sides: Expression[]] {
  if (isBinaryExpression(node)) return [node.operatorToken.kind, node.left, node.right];
  if (!isCallExpression(node) || !isPropertyAccessExpression(node.expression)) return [SyntaxKind.Unknown];
  const { name, expression } = node.expression;
  const sides = [expression, ...node.arguments.slice(0, 1)];
  return name.text === 'localeCompare' ? [SyntaxKind.LessThanToken, ...sides] : [SyntaxKind.Unknown];
}
