/*
 * Keeps the list of people in one voice channel and turns what the service says about them into
 * events and playback settings. `Connect` and `Disconnect` go through the login session, which
 * hands messages for this channel to `Take`, where a participant is added, updated or removed.
 * Volume, mute and distance live in the playback under the participant's number, not here. Nothing
 * is locked, so this belongs on the main thread, where the login session posts its messages.
 */
namespace Parlo;

/// <summary>Somebody in a channel, as the service last described him.</summary>
public sealed class ChannelParticipant(VoicePlayback playback, VoiceMessage state, bool isSelf)
{
    /// <summary>
    /// The account must be there; `ChannelSession.Take` drops messages without one before it makes
    /// a participant. Account, display name and number stay as the first message gave them.
    /// </summary>
    public string Account { get; } = state.Account!;
    public string DisplayName { get; } = state.DisplayName ?? "";
    public bool IsSelf { get; } = isSelf;
    public bool SpeechDetected { get; internal set; } = state.IsSpeaking;
    public float AudioEnergy { get; internal set; } = state.Energy;
    internal Vector3 Place { get; set; }
    internal ushort Number { get; } = state.Number;

    /// <summary>-50 to 50, for this listener alone.</summary>
    public int LocalVolumeAdjustment
    {
        get => playback.VolumeOf(Number);
        set => playback.SetVolume(Number, value);
    }
    public bool LocalMute
    {
        get => playback.IsMuted(Number);
        set => playback.Mute(Number, value);
    }
}

/// <summary>A session in one channel, with its participants and speakers.</summary>
public sealed class ChannelSession
{
    readonly LoginSession session;
    readonly Dictionary<string, ChannelParticipant> participants = [];
    Vector3 ears;

    internal ChannelSession(LoginSession session, ChannelId id)
    {
        this.session = session;
        Id = id;
    }

    /// <summary>Raised when a participant joins, or begins or stops speaking.</summary>
    public event Action<ChannelParticipant>? Updated;
    public event Action<ChannelParticipant>? Removed;

    public ChannelId Id { get; }
    public IReadOnlyCollection<ChannelParticipant> Participants => participants.Values;

    /// <summary>Fails when the service refuses the token.</summary>
    public Task Connect(string token) => session.Join(this, token);

    public void Disconnect()
    {
        // Leaving first takes the channel out of the login session's table, so no later message
        // can add participants again after `Clear`.
        session.Leave(this);
        Clear();
    }

    /// <summary>In a positional channel, who is further away is heard less.</summary>
    public void Set3DPosition(Vector3 speaker, Vector3 listener, Vector3 forward, Vector3 up)
    {
        if (!Id.IsPositional)
            throw new InvalidOperationException($"{Id} has no places");
        // Stored before the loop, because `Place` measures from `ears`. With the listener at (0,
        // 0, 0) and a participant at (3, 4, 0) the distance is 5, and that voice is mixed at a
        // fifth of its gain.
        ears = listener;
        foreach (var participant in participants.Values)
            Place(participant);
        session.Tell(
            new VoiceMessage(VoiceMessage.Place)
            {
                Channel = Id.Name,
                X = speaker.X,
                Y = speaker.Y,
                Z = speaker.Z,
            }
        );
    }

    internal void Take(VoiceMessage message)
    {
        if (message.Account is null)
            return;
        if (message.Type == VoiceMessage.Left)
        {
            Remove(message.Account);
            return;
        }
        if (!participants.TryGetValue(message.Account, out var participant))
            participants.Add(
                message.Account,
                participant = new ChannelParticipant(session.Playback, message, message.Account == session.Account.Name)
            );
        participant.SpeechDetected = message.IsSpeaking;
        participant.AudioEnergy = message.Energy;
        participant.Place = new Vector3(message.X, message.Y, message.Z);
        if (Id.IsPositional)
            Place(participant);
        // Raised for each message that adds or updates somebody, even if only energy or position
        // changed.
        Updated?.Invoke(participant);
    }

    void Place(ChannelParticipant participant) =>
        session.Playback.SetDistance(participant.Number, Vector3.Distance(ears, participant.Place));

    internal void Clear()
    {
        // Works on a copy of the keys, since `Remove` and the handlers of `Removed` may change the
        // dictionary meanwhile.
        foreach (var account in participants.Keys.ToArray())
            Remove(account);
    }

    void Remove(string account)
    {
        if (!participants.Remove(account, out var participant))
            return;
        // Drops the talker's decoder together with his local volume and mute, so somebody who
        // comes back starts at volume 0 and unmuted.
        session.Playback.Forget(participant.Number);
        Removed?.Invoke(participant);
    }
}
