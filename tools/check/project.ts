import { API } from 'typescript/sync';
import { root, type Source } from '../build/sources.ts';

export type Project = ReturnType<typeof openProject>;

/** The project as the compiler knows it. The given sources count instead of their files. */
export function openProject(sources: Source[] = []) {
  const api = new API({ cwd: root });
  const files = Object.fromEntries(sources.map(({ path, text }) => [path, text]));
  const [{ program, checker }] = api
    .createSnapshot({ openProjects: ['tsconfig.json'], fileSystem: { kind: 'layer', files } })
    .getProjects();
  return { api, program, checker };
}
