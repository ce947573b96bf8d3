import {
  isAwaitExpression,
  isBinaryExpression,
  isExpressionStatement,
  isPrefixUnaryExpression,
  isVoidExpression,
  type Node,
  SyntaxKind,
} from 'typescript/ast';
import type { Project } from './project.ts';
import { sourcePath } from './sources.ts';

/**
 * A promise is always true, and never undefined. The compiler refuses `if (ask())`, which lacks its `await`, but accepts
 * `if (!ask())` and `return ask() !== undefined`: this refuses them too.
 */
const comparisons = [SyntaxKind.EqualsEqualsEqualsToken, SyntaxKind.ExclamationEqualsEqualsToken];

/** If something is asked or checked, the answer must be read, or the app would go on after a "No" or a refusal. */
const question = /^(?:await|void) (?:is|are|has|may|can|ask|check)(?![a-z])/;

export function forgottenAnswers({ program, checker }: Project): string[] {
  const ownFiles = program.getSourceFileNames().filter((name) => !name.includes('/node_modules/'));
  return ownFiles.flatMap((name) => {
    const file = program.getSourceFile(name)!;
    const judged: Node[] = [];
    const unread: Node[] = [];
    const isOfApp = name.includes('/src/');
    const collect = (node: Node): void => {
      if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
        judged.push(node.operand);
      if (isBinaryExpression(node) && comparisons.includes(node.operatorToken.kind)) judged.push(node.left);
      if (isOfApp && isExpressionStatement(node) && question.test(node.getText(file))) {
        const { expression } = node;
        if (isAwaitExpression(expression) || isVoidExpression(expression)) unread.push(expression.expression);
      }
      node.forEachChild(collect);
    };
    collect(file);
    const where = (node: Node) => `${sourcePath(name)}: "${node.getText(file)}"`;
    const isPromise = checker.getTypeAtLocation(judged).map((type) => type.getSymbol()?.name === 'Promise');
    const answers = checker.getTypeAtLocation(unread).map((type) => checker.typeToString(type));
    return [
      ...judged.filter((_, place) => isPromise[place]).map((node) => `${where(node)} lacks its "await"`),
      ...unread
        .filter((_, place) => answers[place] === 'Promise<boolean>')
        .map((node) => `${where(node)} has an answer that decides what follows. Read it`),
    ];
  });
}
