/** A message as subscribers get it. */
export interface Message {
  readonly topic: string;
  readonly message: string;
  readonly tag: number;
  readonly publishedAt: number;
}

export interface Publication {
  readonly topic: string;
  readonly message: string;
  readonly tag: number;
  /** In seconds. */
  readonly ttl: number;
}

/** Publish and subscribe: passes messages to all subscribers of a topic, and keeps them for later ones. */
export function createMailbox<Member>(deliver: (to: Member, subscription: string, message: Message) => void) {
  // Maps each topic to its subscribers and the id that each one's deliveries carry. A member has
  // one id per topic, so subscribing again replaces the earlier id.
  const subscriptions = new Map<string, Map<Member, string>>();
  const letters = new Map<string, { from: Member; expires: number; message: Message }[]>();
  let count = 0;

  // Expiry is checked on reading. With a ttl of 300, a message published at 1,000,000 ms waits
  // until just before 1,300,000 ms.
  const waiting = (topic: string) => (letters.get(topic) ?? []).filter(({ expires }) => expires > Date.now());
  // Senders don't get their own messages back, neither here nor in the live delivery of `publish`.
  const messagesFor = (member: Member, topic: string): Message[] =>
    waiting(topic).flatMap(({ from, message }) => (from === member ? [] : [message]));

  return {
    messagesFor,
    publish: (from: Member, { topic, message, tag, ttl }: Publication): true => {
      const sent = { topic, message, tag, publishedAt: Date.now() };
      // Rebuilding the list from `waiting` also drops the expired messages of this topic. No timer
      // clears them.
      letters.set(topic, [...waiting(topic), { from, expires: Date.now() + ttl * 1000, message: sent }]);
      for (const [member, id] of subscriptions.get(topic) ?? []) if (member !== from) deliver(member, id, sent);
      return true;
    },
    subscribe: (member: Member, topic: string): string => {
      // A counter as 64 hex digits: the tenth subscription ends in "0a".
      const id = (++count).toString(16).padStart(64, '0');
      subscriptions.set(topic, new Map(subscriptions.get(topic)).set(member, id));
      // Send them after the answer, which contains the subscription id.
      setImmediate(() => {
        for (const message of messagesFor(member, topic)) deliver(member, id, message);
      });
      return id;
    },
    unsubscribe: (member: Member, topic: string): true => {
      subscriptions.get(topic)?.delete(member);
      return true;
    },
    leave: (member: Member): void => {
      // Only subscriptions go. Messages that the member sent still wait for others until they
      // expire.
      for (const members of subscriptions.values()) members.delete(member);
    },
  };
}
