using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Realtime;

/// <summary>Comments and gifts of the live, for the screens of a game that runs in it.</summary>
public sealed class SyncLiveUserMessageReceiver : IDisposable
{
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        ReceiveChat = 0,
        ReceiveGiftNotice = 1,
    }

    /// <summary>Call it once the room is joined.</summary>
    public void Setup(IDispatcher dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher.Bind(this);
        GameSync.Handler?.Add<SyncLiveChatCommand>(OnLiveChat);
        GameSync.Handler?.Add<SyncGiftCommand>(OnGiftNotice);
    }

    void OnLiveChat(SyncLiveChatCommand command) => m_Dispatcher?.Dispatch(Event.ReceiveChat, command);

    void OnGiftNotice(SyncGiftCommand command) => m_Dispatcher?.Dispatch(Event.ReceiveGiftNotice, command);

    public void Dispose()
    {
        GameSync.Handler?.Remove<SyncLiveChatCommand>(OnLiveChat);
        GameSync.Handler?.Remove<SyncGiftCommand>(OnGiftNotice);
        m_Dispatcher?.Unbind(this);
    }
}
