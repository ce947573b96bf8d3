import { type Expression, isBinaryExpression, isCallExpression, type Node, SyntaxKind } from 'typescript/ast';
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

/** How the name of an amount ends. Names, days and counts may be compared and added as they are. */
const amount = /(am(oun)?t|bal(ance)?(avail\w*)?|limit|charges?|fees?|price)\W*$/i;

/**
 * Amounts are texts, as customers type them and the bank writes them. As a text, "900" is more than "1000"; Number("1,000")
 * is NaN, and no amount is more than that; and Number("0.1") + Number("0.2") is 0.30000000000000004.
 */
export function uncountedAmounts(scripts: Source[], { program, checker }: Project): string[] {
  const isNumber = (node: Expression) => isCallExpression(node) && node.expression.getText() === 'Number';
  const isText = (node: Expression) =>
    /^(string$|")/.test(checker.typeToString(checker.getTypeAtLocation(node)));
  return scripts.flatMap(({ path }) => {
    const faults: string[] = [];
    const collect = (node: Node): void => {
      node.forEachChild(collect);
      if (!isBinaryExpression(node)) return;
      const sides = [node.left, node.right];
      const operator = node.operatorToken.kind;
      const amounts = sides.filter((side) => amount.test(side.getText()));
      if (amounts.length === 0) return;
      if (
        (sums.includes(operator) && amounts.some(isNumber)) ||
        (comparisons.includes(operator) && sides.every(isNumber)) ||
        (bySize.includes(operator) && sides.every(isText))
      )
        faults.push(
          `${path}: "${node.getText()}" doesn't count in hundredths. Use isAtLeast() or isAtMost() in a rule, and hundredths() elsewhere`,
        );
    };
    collect(program.getSourceFile(path)!);
    return faults;
  });
}
