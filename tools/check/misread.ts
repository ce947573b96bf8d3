import {
  type Expression,
  isAwaitExpression,
  isBinaryExpression,
  isConditionalExpression,
  isExpressionStatement,
  isNewExpression,
  isPrefixUnaryExpression,
  type Node,
  SyntaxKind,
} from 'typescript/ast';
import type { Type } from 'typescript/sync';
import type { Source } from '../build/sources.ts';
import type { Project } from './project.ts';

/**
 * Finds values that the compiler accepts, although none of their type can be right where they stand: amounts and days that
 * are compared as texts, promises taken for their results, and answers that nobody reads.
 */
export function misreadValues(scripts: Source[], { program, checker }: Project): string[] {
  // Nothing is wrong with `time < '09:00'`, but `amount < '1000'` was meant as a number.
  const isText = (type: Type) => /^(string|"\d{2,}")$/.test(checker.typeToString(type));
  const isPromise = (type: Type) => type.isObjectType() && type.getSymbol()?.name === 'Promise';
  const isAnswer = (type: Type) => /^Promise<(boolean>|Answered<)/.test(checker.typeToString(type));

  const suspicionOf = (node: Node): Suspicion | undefined => {
    if (isBinaryExpression(node) && /^[<>]=?$/.test(node.operatorToken.getText())) {
      // If a list is sorted wrongly, a first look shows it.
      if (isConditionalExpression(node.parent) && /^-?1$/.test(node.parent.whenTrue.getText()))
        return undefined;
      const advice =
        'compares texts, and "900" is more than "1000". Compare hundredths() of amounts, readMoment() of days, and anything else with localeCompare()';
      return [isText, advice, node.left, node.right];
    }
    if (isNewExpression(node) && node.expression.getText() === 'Date' && node.arguments?.length === 1) {
      const [day] = node.arguments;
      const isStandard = /\.to(Date|ISO)?String\(\)$|T\d\d:/.test(day.getText());
      return isStandard ? undefined : [isText, 'takes 05-11-2026 for the 11th of May. Use readMoment()', day];
    }
    // The compiler itself refuses `if (ask())` and `ask() === true`.
    if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
      return [isPromise, 'lacks its "await"', node.operand];
    // These answers may be a no or a refusal, which the code must act upon.
    if (isAwaitExpression(node) && isExpressionStatement(node.parent))
      return /^(ask|authorise|sendOrder)\(/.test(node.expression.getText())
        ? [isAnswer, 'has an answer that decides what follows. Read it', node.expression]
        : undefined;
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

/** What is wrong if all of the values have a certain type. */
type Suspicion = [isWrong: (type: Type) => boolean, advice: string, ...values: Expression[]];
