/*
 * Loads one forum thread and shows its creator, age, title, text and comments. Only the id is
 * taken from the record in the route, so the thread's own fields stay blank until the query
 * answers. The query and the discussion wait for the same condition, which needs both a thread id
 * and a user profile.
 */
import { View } from 'react-native';
import { ImageUri } from '#/assets/pictures';
import { getFormattedAddress } from '#/foundation/display';
import type { VEXAThread } from '#/foundation/records/staking';
import { useLang } from '#/foundation/services/useLang';
import { GenericText } from '#/ui/atoms/GenericText';
import { MainContainer } from '#/ui/frame/MainContainer';
import { MainList } from '#/ui/lists/MainList';
import { Navigation } from '#/ui/navigation/Navigation';
import type { ScreenProps } from '#/ui/navigation/screens';
import { Discussion } from '../governance/Discussion';
import { THREAD_QUERY } from '../governance/operations';
import { readThread, type Raw } from '../governance/records';
import { useGovernanceQuery } from '../governance/useGovernanceQuery';
import { useVEXACache } from '../governance/useVEXACache';
import { elapsedSince } from '../lib/elapsed';

/** A forum thread with its comments. */
export default function VEXAThreadDetails({ navigation, route }: ScreenProps<'VEXA_THREAD'>) {
  const { langText } = useLang();
  const { profile } = useVEXACache();
  const id = route.params?.selectedThread?.id;
  // Unlike the proposal screen, this one needs the profile as well. As a constant, the condition
  // also lets TypeScript treat `id` and `profile` as present wherever it is tested below, which is
  // why `profile.id` needs no check of its own.
  const isKnown = id !== undefined && profile !== null;
  const { answer } = useGovernanceQuery<{ thread?: Raw<VEXAThread> }>(
    THREAD_QUERY,
    isKnown ? { id, profile: profile.id } : undefined,
  );
  // The raw record is converted only when there is one; otherwise `thread` is undefined and the
  // reads below give undefined too.
  const thread = answer?.thread && readThread(answer.thread);
  // The creator is the username, or the formatted wallet address when the username is empty. The
  // discussion gets no subject until `isKnown` holds, even if an id is already there.
  return (
    <MainContainer
      topBar="default"
      footerBarSelection="apps"
      headingBar={{
        leftIcon: ImageUri.backIcon,
        leftAction: () => Navigation.goToBack(navigation),
        prefixHeading: 'VEXA',
        mainHeading: langText.thread_details,
      }}
      content={
        <View style={{ width: '100%', alignItems: 'center', gap: 16 }}>
          <MainList
            testId="thread"
            list={[
              {
                t1: 'Creator',
                t2: thread && (thread.profile.username || getFormattedAddress(thread.profile.walletAddress)),
                t3: 'Submitted',
                t4: elapsedSince(thread?.updatedAt),
              },
            ]}
          />
          <View style={{ width: '86%', gap: 4 }}>
            <GenericText text={thread?.title} fontSize={18} fontWeight="800" />
            <GenericText text={thread?.description} fontSize={14} fontWeight="600" styles={{ textAlign: 'justify' }} />
          </View>
          <Discussion subject={isKnown ? { thread: id } : undefined} addressEnds={12} />
        </View>
      }
    />
  );
}
