import {
  isArrowFunction,
  isAwaitExpression,
  isBinaryExpression,
  isBlock,
  isCallExpression,
  isExpressionStatement,
  isPrefixUnaryExpression,
  isPropertyAccessExpression,
  isReturnStatement,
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
const question = /^(?:is|are|has|may|can|ask|check)(?![a-z])\w*$/;

export function forgottenAnswers({ program, checker }: Project): string[] {
  const ownFiles = program.getSourceFileNames().filter((name) => !name.includes('/node_modules/'));
  return ownFiles.flatMap((name) => {
    const file = program.getSourceFile(name)!;
    const judged: Node[] = [];
    const unread: Unread[] = [];
    const isOfApp = name.includes('/src/');
    const collect = (node: Node): void => {
      if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
        judged.push(node.operand);
      if (isBinaryExpression(node) && comparisons.includes(node.operatorToken.kind)) judged.push(node.left);
      if (isOfApp) unread.push(...unreadIn(node));
      node.forEachChild(collect);
    };
    collect(file);
    const where = (node: Node) => `${sourcePath(name)}: "${node.getText(file)}"`;
    const isPromise = checker.getTypeAtLocation(judged).map((type) => type.getSymbol()?.name === 'Promise');
    const answers = checker
      .getTypeAtLocation(unread.map(({ call }) => call))
      .map((type) => checker.typeToString(type));
    return [
      ...judged.filter((_, place) => isPromise[place]).map((node) => `${where(node)} lacks its "await"`),
      ...unread
        .filter((one, place) => mustBeRead(one, answers[place]))
        .map(({ call }) => `${where(call)} has an answer that decides what follows. Read it`),
    ];
  });
}

interface Unread {
  call: Node;
  /** Nothing follows in its block. */
  isLast: boolean;
}

function mustBeRead({ call, isLast }: Unread, answer: string): boolean {
  // An order that wasn't carried out has none.
  if (answer.startsWith('Promise<Answered<')) return !isLast;
  return answer === 'Promise<boolean>' && isCallExpression(call) && question.test(call.expression.getText());
}

/** The call whose answer is dropped by a statement, or by what runs `then`. */
function unreadIn(node: Node): Unread[] {
  if (isExpressionStatement(node)) {
    const { expression, parent } = node;
    const next = isBlock(parent) ? parent.statements[parent.statements.indexOf(node) + 1] : undefined;
    const isLast = !next || (isReturnStatement(next) && !next.expression);
    return isAwaitExpression(expression) || isVoidExpression(expression)
      ? [{ call: expression.expression, isLast }]
      : [];
  }
  if (!isCallExpression(node) || !isPropertyAccessExpression(node.expression)) return [];
  const [next] = node.arguments;
  const isUnread = node.expression.name.text === 'then' && isArrowFunction(next) && !next.parameters.length;
  return isUnread ? [{ call: node.expression.expression, isLast: false }] : [];
}
