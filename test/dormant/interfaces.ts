import { fernlight } from '../../src/runtime/namespace.ts';

/** Puts an interface with the rules of its fields, by node and field, into the interface map. */
export function loadRules(
  name: string,
  attributes: object,
  nodes: Record<string, Record<string, object>>,
): void {
  const nodesmap = Object.fromEntries(
    Object.entries(nodes).map(([node, fields]) => {
      const elms = Object.entries(fields).map(([field, rules]) => ({ name: field, ...rules }));
      return [
        node,
        { elms, elmsmap: Object.fromEntries(elms.map((rule) => [`${node}__${rule.name}`, rule])) },
      ];
    }),
  );
  fernlight.data.interfacesmap = { [name]: { name, nodesmap, ...attributes } as never };
}
