/*
 * Presents a participant of the voice service to the screens without keeping it alive. Once it has
 * been collected, the peer counts as silent, with volume 0.
 */
using Quorix.SimpleEvent;
using Quorix.VoIP;

namespace Brevant;

/// <summary>Somebody in a call, as screens see him.</summary>
public interface IVoiceChatPeer
{
    string Id { get; }
    bool IsTalking { get; }
    float Volume { get; }
}

public sealed class VoiceChatPeer(IParticipant participant, IDispatcher? dispatcher) : IVoiceChatPeer
{
    readonly WeakReference<IParticipant> m_Particiant = new(participant);

    public enum Event
    {
        Mute = 0,
    }

    public record MuteEventParam(string Id, bool Mute);

    /// <summary>
    /// Copied at the start, so that the peer can still be found and removed when its participant is
    /// gone.
    /// </summary>
    public string Id { get; } = participant.Identifier;
    public bool IsValid => Participant is not null;
    public bool IsTalking => Participant?.IsSpeaking == true;
    public float Volume => Participant?.Energy ?? 0;

    IParticipant? Participant => m_Particiant.TryGetTarget(out var participant) ? participant : null;

    /// <summary>Mutes the peer on this device alone.</summary>
    public void SetMute(bool mute)
    {
        // Without a participant nothing is muted, but the event is still sent.
        Participant?.Mute = mute;
        dispatcher?.Dispatch(Event.Mute, new MuteEventParam(Id, mute));
    }
}
