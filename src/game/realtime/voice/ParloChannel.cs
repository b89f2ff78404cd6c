/*
 * Keeps a roster of one channel's participants, keyed by account, in step with the session's
 * events. The constructor takes in those already present and subscribes; Updated and Removed then
 * change the roster until ProcessLeave. Leaving starts at the parent, which calls ProcessLeave and
 * strikes the channel from its own list.
 */
using Parlo;

namespace Quorix.VoIP;

/// <summary>A joined channel and those who are in it.</summary>
public sealed class ParloChannel : IVoiceChannel
{
    readonly ParloVoiceChatImpl m_Parent;
    readonly Dictionary<string, IParticipant> m_Participants = [];

    internal ParloChannel(ParloVoiceChatImpl parent, ChannelSession session)
    {
        m_Parent = parent;
        InnerSession = session;
        foreach (var participant in session.Participants)
            AddParticipant(participant);
        session.Updated += AddParticipant;
        session.Removed += RemoveParticipant;
    }

    public ChannelSession InnerSession { get; }
    public IEnumerable<IParticipant> Participants => m_Participants.Values;

    public bool TryGetParticipant(IParticipantIdentifier identifier, out IParticipant? participant)
    {
        // Set first because the lookup is skipped for an identifier of another type, which gives
        // false and null.
        participant = null;
        return identifier is ParloParticipantIdentifier known
            && m_Participants.TryGetValue(known.Identifier, out participant);
    }

    public IFuture<bool> Leave() => m_Parent.Leave(this);

    public void SetPosition(Vector3 speaker, Vector3 listener, Vector3 forward, Vector3 up) =>
        InnerSession.Set3DPosition(speaker, listener, forward, up);

    internal void ProcessLeave()
    {
        // The handlers go before the disconnect, so any events that it raises no longer change the
        // roster.
        InnerSession.Updated -= AddParticipant;
        InnerSession.Removed -= RemoveParticipant;
        InnerSession.Disconnect();
    }

    void AddParticipant(ChannelParticipant participant)
    {
        // Updated reports newcomers and known participants alike. A known one keeps its wrapper
        // and gets the new inner object, so references that callers hold stay current; a second
        // Add with the same account would throw.
        if (m_Participants.TryGetValue(participant.Account, out var known))
            ((ParloParticipant)known).Update(participant);
        else
            m_Participants.Add(participant.Account, new ParloParticipant(participant));
    }

    void RemoveParticipant(ChannelParticipant participant) => m_Participants.Remove(participant.Account);
}

public sealed class ParloParticipant(ChannelParticipant inner) : IParticipant
{
    ChannelParticipant m_Inner = inner;

    public bool IsSelf => m_Inner.IsSelf;
    public string Identifier => m_Inner.Account;
    public string Name => m_Inner.DisplayName;
    public bool IsSpeaking => m_Inner.SpeechDetected;
    public float Energy => m_Inner.AudioEnergy;
    public float VolumeAdjustment
    {
        // An inner value of 50 is 1.0 here. The setter cuts off fractions: 0.99 becomes 49.5, is
        // stored as 49 and reads back as 0.98.
        get => m_Inner.LocalVolumeAdjustment / 50f;
        set => m_Inner.LocalVolumeAdjustment = (int)(value * 50);
    }
    public bool Mute
    {
        get => m_Inner.LocalMute;
        set => m_Inner.LocalMute = value;
    }

    public void Update(ChannelParticipant inner) => m_Inner = inner;
}
