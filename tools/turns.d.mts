/**
 * Resolves once the turn is held; call the result to end it.
 */
export declare function takeTurn(work: string): Promise<() => void>;
