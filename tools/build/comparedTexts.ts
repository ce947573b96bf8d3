import { type BinaryExpression, isBinaryExpression, type Node, SyntaxKind } from 'typescript/ast';
import type { Project } from './project.ts';
import type { Source } from './sources.ts';

const bySize = [
  SyntaxKind.LessThanToken,
  SyntaxKind.LessThanEqualsToken,
  SyntaxKind.GreaterThanToken,
  SyntaxKind.GreaterThanEqualsToken,
];

/** Names and days may be compared as texts, such as to sort them. */
const amount = /am(?:oun)?t|balance|limit|min|max|least|most|sum|fee|charge/i;

/** What customers type, and what the bank replies, are texts. As a text, "900" is more than "1000". */
export function comparedTexts(scripts: Source[], { program, checker }: Project): string[] {
  const areTexts = (nodes: Node[]) =>
    checker.getTypeAtLocation(nodes).map((type) => checker.typeToString(type) === 'string');
  const ofScreens = scripts.filter(({ path }) => path.startsWith('src/screens/'));
  return ofScreens.flatMap(({ path }) => {
    const found: BinaryExpression[] = [];
    const collect = (node: Node): void => {
      if (isBinaryExpression(node) && bySize.includes(node.operatorToken.kind) && amount.test(node.getText()))
        found.push(node);
      node.forEachChild(collect);
    };
    collect(program.getSourceFile(path)!);
    const right = areTexts(found.map((one) => one.right));
    return areTexts(found.map((one) => one.left)).flatMap((isText, place) =>
      isText && right[place]
        ? `${path}: "${found[place].getText()}" compares texts, not numbers. Use isAtLeast() or isAtMost() in a rule, and hundredths() elsewhere`
        : [],
    );
  });
}
