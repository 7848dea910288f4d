const kinds = [EvalError, RangeError, ReferenceError, SyntaxError, TypeError, URIError];

/** Whether an error is a bug in our own code. Its message, such as "cannot convert null to a BigInt", helps no user. */
export const isOwnFault = (error: unknown): boolean => kinds.some((kind) => error instanceof kind);
