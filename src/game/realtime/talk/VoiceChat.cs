namespace Brevant;

/// <summary>Events between the screens and the owner of a call.</summary>
public static class VoiceChat
{
    public enum Event
    {
        Begin = 0,
        End = 1,

        /// <summary>Payload: all `IVoiceChatPeer`s.</summary>
        Peers = 2,
    }

    public enum RecvEvent
    {
        RequestPeers = 0,
    }
}
