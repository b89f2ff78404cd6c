using Brevant.Live;
using Brevant.Net;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant;

/// <summary>Shows the viewer's achievements during a live, and the announcements at its end, one after another.</summary>
public class LiveNotificationController : Component, IUserDataSetListener
{
    readonly Queue<Action> m_ShowAnnouncementUIActionQueue = [];
    IDispatcher? m_Dispatcher;
    int m_LiveId;
    bool m_IsShowAnnouncementUI;

    /// <summary>True once the server has been told that the viewer has left.</summary>
    public bool EndViewingApiRequested { get; private set; }

    public static LiveNotificationController Create(SceneObject root) => root.Add<LiveNotificationController>();

    public void Initialize(IDispatcher dispatcher, int liveId)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        dispatcher.Bind(this);
        UserManager.I.RegisterUserDataSetListener(this);
    }

    public void Dispose()
    {
        m_Dispatcher?.Unbind(this);
        m_Dispatcher = null;
        if (UserManager.IsValid())
            UserManager.I.UnRegisterUserDataSetListener(this);
    }

    public void InitializeNotify(UserDataSet? dataSet) { }

    public void Notify(UserDataSet dataSet)
    {
        foreach (var notification in dataSet.InLiveNotificationList ?? [])
            m_Dispatcher?.Dispatch(UILiveNotification.ReceiveEvent.Set, notification);
    }

    /// <summary>Queues an announcement. Each one must call `ShowNextAnnouncement` when it closes, unless it is the last.</summary>
    public void RegisterShowAnnoucementUIAction(Action show)
    {
        m_ShowAnnouncementUIActionQueue.Enqueue(show);
        if (!m_IsShowAnnouncementUI)
            ShowNextAnnouncement();
    }

    void ShowNextAnnouncement()
    {
        m_IsShowAnnouncementUI = m_ShowAnnouncementUIActionQueue.TryDequeue(out var show);
        show?.Invoke();
    }

    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangeState(LiveStatus status)
    {
        if (status == LiveStatus.After && !EndViewingApiRequested)
            RegisterShowAnnoucementUIAction(RequestEndViewing);
    }

    /// <summary>Tells the server that the viewer leaves. The answer may contain announcements; a failed request is ignored.</summary>
    void RequestEndViewing()
    {
        EndViewingApiRequested = true;
        Trailer[] trailers = [];
        var api = new LiveEndViewingApi { IgnoreError = true, Param = { LiveId = m_LiveId } };
        api.OnSuccess += response => trailers = response.Trailers ?? [];
        api.WhenOver(() =>
        {
            if (trailers.Length == 0 || m_Dispatcher is null)
                ShowNextAnnouncement();
            else
                m_Dispatcher.Dispatch(
                    UILiveStacker.ReceiveEvent.OpenAnnouncement,
                    UILiveAnnouncementParam.CreateParam("", m_Dispatcher, trailers, CloseAnnouncement, true)
                );
        });
        NetworkManager.I.Request(api, false);
    }

    void CloseAnnouncement()
    {
        m_Dispatcher?.Dispatch(UILiveStacker.ReceiveEvent.Pop);
        ShowNextAnnouncement();
    }
}
