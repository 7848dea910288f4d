const kinds = [EvalError, RangeError, ReferenceError, SyntaxError, TypeError, URIError];

/** Whether the program itself has stumbled. The engine's words for it ("cannot convert null to a BigInt") help no user. */
export const isOwnFault = (error: unknown): boolean => kinds.some((kind) => error instanceof kind);
