import type { Container, DataNode } from '../definition.ts';
import { fernlight } from '../namespace.ts';
import { isNull } from '../values.ts';

/** Whether a node belongs to the interface, request or reply of this name. Without a name, every node does. */
export function isNodeOf(node: DataNode | undefined, name?: string): boolean {
  return isNull(name) || node?.ifaceid === name || node?.ifaceid === fernlight.util.getIfaceId(name);
}

/** Whether a container shows a node of the interface. Without a name, every container does. */
export function isOfInterface({ nodes }: Container, interfaceName?: string): boolean {
  const { nodesmap } = fernlight.data.scrmetadata;
  return isNull(interfaceName) || nodes.some((name) => isNodeOf(nodesmap[name], interfaceName));
}

function groupOf(container: string) {
  const { containersmap, groupsmap } = fernlight.data.scrmetadata;
  return groupsmap[containersmap[container].group];
}

/** The containers that are painted and saved together with this one, itself included. */
export function membersOf(container: string): string[] {
  return groupOf(container)?.containers ?? [container];
}

/** The nodes that a container shows together with its group. */
export function nodesOf(container: string): string[] {
  return groupOf(container)?.nodes ?? fernlight.data.scrmetadata.containersmap[container].nodes;
}

/** For each child node that a group shows, the first container of that group. */
export function dependentContainers(container: string): string[] {
  const { nodesmap, groupsmap } = fernlight.data.scrmetadata;
  const groups = nodesOf(container)
    .flatMap((name) => nodesmap[name].childs)
    .map((child) => groupsmap[nodesmap[child].group]);
  return groups.flatMap((group) => group?.containers[0] ?? []);
}
