namespace Brevant;

/// Events between the screens and the owner of a call.
public static class VoiceChat
{
    public enum Event
    {
        Begin = 0,
        End = 1,

        /// Payload: all `IVoiceChatPeer`s.
        Peers = 2,
    }

    public enum RecvEvent
    {
        RequestPeers = 0,
    }
}
