import { isPrefixUnaryExpression, type Node, SyntaxKind } from 'typescript/ast';
import { API } from 'typescript/sync';

/**
 * A promise is always true. The compiler refuses `if (ask())`, which lacks its `await`, but accepts `if (!ask())`: this
 * refuses it too.
 */
const api = new API();
const [{ program, checker }] = api.createSnapshot({ openProjects: ['tsconfig.json'] }).getProjects();
const ownFiles = program.getSourceFileNames().filter((name) => !name.includes('/node_modules/'));
const faults = ownFiles.flatMap((name) => {
  const file = program.getSourceFile(name)!;
  const negated: Node[] = [];
  const collect = (node: Node): void => {
    if (isPrefixUnaryExpression(node) && node.operator === SyntaxKind.ExclamationToken)
      negated.push(node.operand);
    node.forEachChild(collect);
  };
  collect(file);
  return checker
    .getTypeAtLocation(negated)
    .flatMap((type, place) =>
      type.getSymbol()?.name === 'Promise'
        ? `${name}: "!${negated[place].getText(file)}" is never true without an "await"`
        : [],
    );
});
api.close();
if (faults.length > 0) {
  console.error(faults.join('\n'));
  process.exitCode = 1;
}
