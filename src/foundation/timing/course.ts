/** Whether a caller has stopped waiting for a transaction, and whether anything was signed. */
export interface Course {
  isGivenUp: boolean;
  isSigned: boolean;
}

export const newCourse = (): Course => ({ isGivenUp: false, isSigned: false });

/** Call it right before signing. False: the caller has given up, so nothing may be signed any more. */
export function maySign(course: Course): boolean {
  if (course.isGivenUp) return false;
  course.isSigned = true;
  return true;
}
