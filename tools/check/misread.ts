import {
  type Expression,
  isAwaitExpression,
  isBinaryExpression,
  isBlock,
  isExpressionStatement,
  isNewExpression,
  isPrefixUnaryExpression,
  type Node,
  SyntaxKind,
} from 'typescript/ast';
import { type Type, TypeFlags } from 'typescript/sync';
import type { Source } from '../build/sources.ts';
import type { Project } from './project.ts';

const sizes = [
  SyntaxKind.LessThanToken,
  SyntaxKind.LessThanEqualsToken,
  SyntaxKind.GreaterThanToken,
  SyntaxKind.GreaterThanEqualsToken,
];
const equality = [SyntaxKind.EqualsEqualsEqualsToken, SyntaxKind.ExclamationEqualsEqualsToken];

/** What is wrong if all of the values have a certain type. */
type Suspicion = [isWrong: (type: Type) => boolean, advice: string, ...values: Expression[]];

/** Finds values that the compiler accepts, although none of their type can be right where they stand. */
export function misreadValues(scripts: Source[], { program, checker }: Project): string[] {
  const isText = ({ flags }: Type) => (flags & TypeFlags.StringLike) !== 0;
  const isPromise = (type: Type) => type.isObjectType() && type.getSymbol()?.name === 'Promise';
  const isAnswer = (type: Type) => checker.typeToString(type) === 'Promise<boolean>';
  const isOutcome = (type: Type) => checker.typeToString(type).startsWith('Promise<Answered<');

  const suspicionOf = (node: Node): Suspicion | undefined => {
    if (isBinaryExpression(node) && sizes.includes(node.operatorToken.kind)) {
      const advice =
        'compares texts, and "900" is more than "1000". Compare hundredths() of amounts and readMoment() of days, and sort names with localeCompare()';
      return [isText, advice, node.left, node.right];
    }
    if (isNewExpression(node) && node.expression.getText() === 'Date' && node.arguments?.length === 1)
      return [isText, 'takes 05-11-2026 for the 11th of May. Use readMoment()', node.arguments[0]];
    // The compiler itself refuses `if (ask())`.
    if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
      return [isPromise, 'lacks its "await"', node.operand];
    if (isBinaryExpression(node) && equality.includes(node.operatorToken.kind))
      return [isPromise, 'lacks its "await"', node.left];
    const isDropped = isAwaitExpression(node) && isExpressionStatement(node.parent);
    if (isDropped && /^(ask|check)(?![a-z])/.test(node.expression.getText()))
      return [isAnswer, 'has an answer that decides what follows. Read it', node.expression];
    const block = isDropped && node.parent.parent;
    if (block && isBlock(block) && block.statements.at(-1) !== node.parent)
      return [isOutcome, 'may be refused. Read its answer before you go on', node.expression];
    return undefined;
  };

  const found: [place: string, ...Suspicion][] = [];
  for (const { path } of scripts) {
    const collect = (node: Node): void => {
      const suspicion = suspicionOf(node);
      if (suspicion) found.push([`${path}: "${node.getText()}"`, ...suspicion]);
      node.forEachChild(collect);
    };
    // The formats read days for the rest of the app.
    if (!path.startsWith('src/runtime/formats/')) collect(program.getSourceFile(path)!);
  }
  const types = checker.getTypeAtLocation(found.flatMap(([, , , ...values]) => values));
  return found
    .filter(([, isWrong, , ...values]) => types.splice(0, values.length).every(isWrong))
    .map(([place, , advice]) => `${place} ${advice}`);
}
