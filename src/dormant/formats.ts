import './formats/amountInputs.ts';
import './formats/dateDiff.ts';
import './formats/records.ts';
import './formats/sorting.ts';
