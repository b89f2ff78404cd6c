/*
 * Only names the events for chat, outgoing and incoming, without behaviour.
 */
namespace Brevant.Live;

public class ChatTrack
{
    public enum Event
    {
        ApplyChat = 0,
    }

    public enum RecieveEvent
    {
        OnSend = 0,
    }
}
