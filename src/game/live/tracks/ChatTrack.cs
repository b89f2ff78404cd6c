/*
 * Passes comments on as ApplyChat events and filters out repeats. Those from the live, through
 * ChatTrackPlayer, and the viewer's own, through the OnSend event, both end in OnApplyChat, which
 * drops the IDs it remembers. A forced sync empties that memory.
 */
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The viewers' comments. One's own shows at once, and not again when it comes back from the live.</summary>
public class ChatTrack : TrackBase<ChatTrackInfo>, IRequireDispatcher
{
    const int ChatIdStack = 100;

    /// <summary>
    /// Oldest first, since new IDs are added at the end.
    /// </summary>
    readonly List<int> m_ApplyChatIdList = [];
    IDispatcher? m_Dispatcher;

    public enum Event
    {
        ApplyChat = 0,
    }

    public enum RecieveEvent
    {
        OnSend = 0,
    }

    public void SetDispatcher(IDispatcher? dispatcher)
    {
        m_Dispatcher = dispatcher;
        dispatcher?.Bind(this);
    }

    protected override void OnInitialize(ChatTrackInfo info) =>
        Manage(AddPlayer<ChatTrackPlayer>(info)).OnApplyChat += OnApplyChat;

    protected override void OnSync(ChatTrackInfo info) { }

    /// <summary>Comments come again after a jump.</summary>
    protected override void OnForceSync(long tick, ChatTrackInfo info) => m_ApplyChatIdList.Clear();

    protected override void OnDispose() => m_Dispatcher?.Unbind(this);

    [EventHandler(RecieveEvent.OnSend)]
    void OnApplyChat(ChatData chat)
    {
        if (m_ApplyChatIdList.Contains(chat.ID))
            return;
        m_Dispatcher?.Dispatch(Event.ApplyChat, chat);
        m_ApplyChatIdList.Add(chat.ID);
        // Bounds the list: the 100th ID pushes out the oldest, so 99 remain.
        if (m_ApplyChatIdList.Count >= ChatIdStack)
            m_ApplyChatIdList.RemoveAt(0);
    }
}
