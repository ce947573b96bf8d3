/*
 * Turns filled parameters into labelled rows, keeping their order and leaving out those with an
 * empty value.
 */
import { type FilledParameter, shownValue } from '../../../kit/billers/parameters.ts';
import type { Row } from '../../../kit/rows/rows.ts';

export function parameterRows(parameters: FilledParameter[]): Row[] {
  return parameters
    .filter(({ value }) => value)
    .map(({ parameter, value }) => [parameter.parameter_name, shownValue(parameter, value)]);
}
