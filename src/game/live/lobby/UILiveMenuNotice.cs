using Brevant.Net;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>The bell of a future live. It schedules a local notification ten minutes before the live.</summary>
public class UILiveMenuNotice : Component
{
    const int SecondsBefore = 600;

    Button m_NoticeToggle;
    SceneObject m_OnRoot;
    SceneObject m_OffRoot;
    bool m_EnableNotice;

    [NonSerialized]
    LiveForUser m_TargetLive;

    protected override void OnCreated() => m_NoticeToggle.Clicked += Toggle;

    public void Init(LiveForUser live, IDispatcher dispatcher)
    {
        m_TargetLive = live;
        Show();
    }

    /// <summary>Shows whether the player wants to be told, which he may have changed at another bell of the same live.</summary>
    internal void Show()
    {
        m_EnableNotice = IsSet(m_TargetLive);
        m_OnRoot.ActiveSelf = m_EnableNotice;
        m_OffRoot.ActiveSelf = !m_EnableNotice;
    }

    void Toggle()
    {
        var live = m_TargetLive;
        var api = new LiveTogglePushNotificationApi { Param = { LiveId = live.Id, Enable = !m_EnableNotice } };
        api.OnSuccess += _ =>
        {
            if (!this.Exists())
                return;
            Show();
            if (m_EnableNotice)
                Remind(live, TimeManager.I.CurrentTime);
            else
                LocalPushNotificationUtility.Unregister(live.Id);
        };
        NetworkManager.I.Request(api);
    }

    /// <summary>Schedules all notifications again at each login, because the device forgets them when the game closes.</summary>
    public static void RemindAgain(IEnumerable<LiveForUser> lives, DateTime now)
    {
        foreach (var live in lives.Where(IsSet))
            Remind(live, now);
    }

    static bool IsSet(LiveForUser live) =>
        UserManager.I.UserLiveList?.Find(own => own.LiveId == live.Id)?.EnabledPushNotification == true;

    static void Remind(LiveForUser live, DateTime now) =>
        LocalPushNotificationUtility.Register(
            live.Id,
            live.PushTitle,
            live.PushBody.ReplaceLineBreak(),
            (int)(live.OnAirScheduleStartAt!.Value - now).TotalSeconds - SecondsBefore
        );
}
