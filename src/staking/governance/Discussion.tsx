/*
 * Shows the comments on a proposal or thread and lets a member reply. The subject drives both
 * directions: it is the variable of the comments query and is spread into the mutation that
 * creates a reply. After a successful reply the query is loaded again, so the new comment comes
 * from the server and isn't added locally. The reply field appears once comments are there or
 * loading has ended, which includes a failed load.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { shortenText } from '#/foundation/display';
import type { VEXAComment } from '#/foundation/records/staking';
import { useLang } from '#/foundation/services/useLang';
import { useAlone } from '#/foundation/timing/alone';
import { fluent } from '#/i18n/fluent';
import { MainButton } from '#/ui/atoms/MainButton';
import { MainInput } from '#/ui/inputs/MainInput';
import { ErrorText } from '#/ui/inputs/ErrorText';
import { MainList } from '#/ui/lists/MainList';
import { elapsedSince } from '../lib/elapsed';
import { askAsMember } from './login';
import { COMMENTS_QUERY, CREATE_PROPOSAL_COMMENT_MUTATION, CREATE_THREAD_COMMENT_MUTATION } from './operations';
import { readComments, type RawList } from './records';
import { useGovernanceQuery } from './useGovernanceQuery';
import { useVEXACache } from './useVEXACache';

interface DiscussionProps {
  /** The proposal or thread; undefined until it is known. */
  subject: { proposal: string } | { thread: string } | undefined;
  /** Authors without a name are shown by their address: this many characters of both ends. */
  addressEnds: number;
}

/** Comments on a proposal or a thread, with a field to reply. */
export function Discussion({ subject, addressEnds }: DiscussionProps) {
  const { langText } = useLang();
  const { profile } = useVEXACache();
  const { answer, isLoading, hasFailed, load } = useGovernanceQuery<{
    comments?: { comments?: RawList<VEXAComment> };
  }>(COMMENTS_QUERY, subject);
  const { alone, isBusy } = useAlone();
  const [reply, setReply] = useState('');
  const [error, setError] = useState('');

  // Undefined until an answer arrives, which is different from an empty list: the texts for
  // loading and failure are shown just while it is undefined.
  const comments = answer && readComments(answer.comments?.comments);
  const ctaAction = () =>
    alone(async () => {
      // Spaces alone count as empty: "  " becomes "", sets the error and sends nothing. With real
      // content the same step clears an earlier error.
      const content = reply.trim();
      setError(content ? '' : 'Reply is required');
      if (!content) return;
      const isThread = subject && 'thread' in subject;
      // Spreading subject adds either a proposal or a thread key, so the variables fit the
      // mutation picked by isThread.
      const data = await askAsMember<{ createComment?: object | null }>(
        isThread ? CREATE_THREAD_COMMENT_MUTATION : CREATE_PROPOSAL_COMMENT_MUTATION,
        { profile: profile?.id, content, ...subject },
      );
      // The field is emptied only when the server returns the created comment; after a failure the
      // text stays for another try. The reload is awaited inside alone, so the task isn't finished
      // until the list has been asked for again.
      if (data?.createComment) {
        setReply('');
        await load();
      } else setError(fluent(`${langText.Submitting} ${langText.Failed}`));
    });
  return (
    <View style={{ width: '100%', alignItems: 'center' }}>
      <MainList
        testId="comment"
        style={{ marginBottom: 12 }}
        noDataText={comments || !subject ? undefined : hasFailed ? langText.Unavailable : `${langText.Loading}...`}
        list={(comments ?? []).map(({ profile: author, content, updatedAt }, index) => ({
          t1: `${elapsedSince(updatedAt)} | ${author.username || shortenText(author.walletAddress, addressEnds)}`,
          t2: content.trim(),
          heightFlexible: true,
          borderTop: index > 0,
        }))}
      />
      {/* Shown once the comments have loaded. Otherwise they would push it away under the user's finger. */}
      {(comments !== undefined || !isLoading) && (
        <>
          <MainInput
            testID="reply"
            label={langText.Reply}
            leftIcon={ImageUri.vexaAppIconBig}
            value={reply}
            onChangeText={setReply}
          />
          <ErrorText testId="reply_error" text={error} fontSize={12} />
          <MainButton
            testID="reply_submit"
            solid
            isNotClickAble={isBusy}
            style={{ marginTop: 4 }}
            text={fluent(`${langText.Submit} ${langText.Reply}`)}
            onPress={() => void ctaAction()}
          />
        </>
      )}
    </View>
  );
}
