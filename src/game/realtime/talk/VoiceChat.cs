namespace Brevant;

/// What screens hear and ask of a call, whoever knows its peers.
public static class VoiceChat
{
    public enum Event
    {
        Begin = 0,
        End = 1,

        /// With all `IVoiceChatPeer`s.
        Peers = 2,
    }

    public enum RecvEvent
    {
        RequestPeers = 0,
    }
}
