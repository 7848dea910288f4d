/*
 * Validates a proposal field by field and reports just the first problem, so the order of the
 * checks decides which message the user sees.
 */
import type { LangText } from '#/i18n/keys';
import { fluent } from '#/i18n/fluent';

export interface NewProposal {
  /** Category id. */
  category: string | undefined;
  title: string;
  description: string;
  choices: readonly string[];
}

const leastChoices = 2;
export const mostChoices = 6;

/** The first invalid field of a proposal, with its error message. */
export function proposalProblem(
  { category, title, description, choices }: NewProposal,
  langText: LangText,
): { field: keyof NewProposal; message: string } | undefined {
  const { Category, Title, Description, Choices, is_required, min_choices_note } = langText;
  // The message is the translated field name followed by the translated "is required" text, passed
  // through `fluent`.
  const lack = (field: keyof NewProposal, name: string) => ({ field, message: fluent(`${name} ${is_required}`) });
  if (!category) return lack('category', Category);
  if (!title) return lack('title', Title);
  if (!description) return lack('description', Description);
  // Must come before the search for empty choices: an empty list contains no empty text and would
  // pass that one.
  if (choices.length < leastChoices) return { field: 'choices', message: min_choices_note };
  return choices.includes('') ? lack('choices', Choices) : undefined;
}
