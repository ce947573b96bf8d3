import { isBinaryExpression, isPrefixUnaryExpression, type Node, SyntaxKind } from 'typescript/ast';
import { API } from 'typescript/sync';

/**
 * A promise is always true, and never undefined. The compiler refuses `if (ask())`, which lacks its `await`, but accepts
 * `if (!ask())` and `return ask() !== undefined`: this refuses them too.
 */
const comparisons = [SyntaxKind.EqualsEqualsEqualsToken, SyntaxKind.ExclamationEqualsEqualsToken];
const api = new API();
const [{ program, checker }] = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
const ownFiles = program.getSourceFileNames().filter((name) => !name.includes('/node_modules/'));
const faults = ownFiles.flatMap((name) => {
  const file = program.getSourceFile(name)!;
  const judged: Node[] = [];
  const collect = (node: Node): void => {
    if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
      judged.push(node.operand);
    if (isBinaryExpression(node) && comparisons.includes(node.operatorToken.kind)) judged.push(node.left);
    node.forEachChild(collect);
  };
  collect(file);
  return checker
    .getTypeAtLocation(judged)
    .flatMap((type, place) =>
      type.getSymbol()?.name === 'Promise'
        ? `${name}: "${judged[place].getText(file)}" lacks its "await"`
        : [],
    );
});
api.close();
if (faults.length > 0) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
}
