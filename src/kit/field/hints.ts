/** Goes below a field whose text is read by systems with few characters. `QzrPattern.alphaNumeric` is its rule. */
export const plainTextHint = "Letters, digits and . , & ' ( ) / - can be used.";
