using Brevant.Net;
using Quorix;
using Quorix.Net;

namespace Brevant;

/// <summary>Repeats requests in the background. `GeneralNotice` keeps home and map up to date; it is stopped at first, and while a live sends heartbeats of its own.</summary>
public class HeartbeatManager : Singleton<HeartbeatManager>
{
    const float FirstInterval = 10;

    readonly List<IHeartbeatContext> m_list = [];
    event Action<GameUpdateGameInfoResponse>? OnReceiveEvent;

    public IHeartbeatContext GeneralNotice { get; private set; }

    protected override void Init() =>
        GeneralNotice = Create<GameUpdateGameInfoApi, GameUpdateGameInfoRequest, GameUpdateGameInfoResponse>(api =>
            api.OnSuccess += UpdateGameInfoResponse
        );

    /// <summary>Makes a heartbeat that hasn't started yet.</summary>
    public IHeartbeatContext Create<TApi, TRequest, TResponse>(Action<TApi>? onPreRequest = null)
        where TApi : Api<TRequest, TResponse>, new()
        where TRequest : class, new()
        where TResponse : ResponseBase, IHeartbeatableResponse
    {
        var context = new RequestHeartbeatInvoker<TApi, TRequest, TResponse>(onPreRequest, FirstInterval);
        Add(context);
        return context;
    }

    public void Add(IHeartbeatContext context) => m_list.Add(context);

    public void Remove(IHeartbeatContext context) => m_list.Remove(context);

    /// <summary>Calls the action for each general notice, after the notice was applied.</summary>
    public void RegisterReceiveEvent(Action<GameUpdateGameInfoResponse> action) => OnReceiveEvent += action;

    public void UnregisterReceiveEvent(Action<GameUpdateGameInfoResponse> action) => OnReceiveEvent -= action;

    public void UpdateGameInfoResponse(GameUpdateGameInfoResponse response)
    {
        if (DeviceSyncManager.IsValid())
            DeviceSyncManager.I.ApplyDeviceSyncInfo(response.DeviceSyncInfo);
        if (UIManager.IsValid() && UIManager.I.LiveNotice is { } banner)
        {
            if (response.GeneralNotification is not null)
                banner.RequestShow(response.GeneralNotification);
            else
                banner.RequestHide();
        }
        if (response.LiveList is not null && MasterDataManager.IsValid())
            MasterDataManager.I.UpdateLive(response.LiveList, response.ListTopBannerLiveId);
        OnReceiveEvent?.Invoke(response);
    }

    protected override void OnFrame()
    {
        // A beat may add or remove contexts.
        for (var i = 0; i < m_list.Count; i++)
            m_list[i].Update();
    }
}
