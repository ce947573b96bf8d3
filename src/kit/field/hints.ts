/** Below a field for sentences that systems with few characters read. `QzrPattern.alphaNumeric` is its rule. */
export const plainTextHint = "Letters, digits and . , & ' ( ) / - can be used.";
