/*
 * Shows the badge while quest notifications are waiting or a running event is still unread.
 * `UserManager` reports the count and the dispatcher the event; both are only stored, and
 * `OnFrame` works out from them whether the badge is visible.
 */
using Brevant;
using Brevant.Net;
using Quorix.SimpleEvent;

/// <summary>The badge on the folding map's button, for quests that the player hasn't looked at and BOSSES that are new to him.</summary>
public class MiniMapBadgeController : Component, IBadgeListener
{
    SceneObject m_BadgeRoot;
    TimeLimitedNamedAreaEventInfo? m_Event;
    int m_NotifyBadgeCount;

    public void Init(IDispatcher dispatcher)
    {
        dispatcher.Bind(this);
        UserManager.I.RegisterListener(this, BadgeType.Quest);
    }

    protected override void OnDestroyed()
    {
        // The manager may be gone before this component is.
        if (UserManager.IsValid())
            UserManager.I.UnRegisterListener(this, BadgeType.Quest);
    }

    public void InitializeNotify(BadgeType type, int count) => Notify(type, count);

    public void Notify(BadgeType type, int count) => m_NotifyBadgeCount = count;

    /// <summary>
    /// Null keeps the stored event, which only `OnFrame` drops.
    /// </summary>
    [EventHandler(UIMapMain.ReceiveEvent.ReceiveLimitedNamedAreaInfo)]
    void OnEvent(TimeLimitedNamedAreaEventInfo? info) => m_Event = info ?? m_Event;

    protected override void OnFrame()
    {
        // An event whose end equals the current time is already over.
        if (m_Event is { } info && (info.EndAt <= TimeManager.I.CurrentTime || IsKnown(info)))
            m_Event = null;
        var isShown = m_Event is not null || m_NotifyBadgeCount > 0;
        if (m_BadgeRoot.ActiveSelf != isShown)
            m_BadgeRoot.ActiveSelf = isShown;
    }

    static bool IsKnown(TimeLimitedNamedAreaEventInfo info) => SaveData.I.Map.IsLimitedNamedAreaNoticeRead(info.LiveId);
}
