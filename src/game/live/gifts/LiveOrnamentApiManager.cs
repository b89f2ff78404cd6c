using Brevant.Net;
using Quorix.Net;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Sends the requests to dress a performer, with the player's own ornament, a bought one, or one that was already used on her.</summary>
public sealed class LiveOrnamentApiManager : IDisposable
{
    /// <summary>Raised after an ornament was used. Payload: its id.</summary>
    public enum Event
    {
        OnUseOrnament = 0,
    }

    /// <summary>`OnRetry` is called when the player's balance has changed meanwhile, `OnComplete` in all other cases.</summary>
    public class OrnamentSendParam(
        int pellomaId,
        OrnamentData ornamentData,
        Action? onComplete = null,
        Action? onRetry = null
    )
    {
        public int PellomaId => pellomaId;
        public OrnamentData OrnamentData => ornamentData;
        public Action? OnComplete { get; set; } = onComplete;
        public Action? OnRetry => onRetry;
    }

    readonly IDispatcher m_Dispatcher;
    readonly int m_LiveId;

    public LiveOrnamentApiManager(IDispatcher dispatcher, int liveId)
    {
        m_Dispatcher = dispatcher;
        m_LiveId = liveId;
        dispatcher.Bind(this);
    }

    public void Dispose() => m_Dispatcher.Unbind(this);

    /// <summary>Dresses the performer once the player has confirmed it. The gift screen waits meanwhile, and closes. In a new user's first lives there is nobody to ask, and nothing to pay.</summary>
    public void Send(OrnamentSendParam param)
    {
        if (SaveData.I.Live.IsOpeningLive)
        {
            UseResponse(param, 0, hasUserData: false);
            param.OnComplete?.Invoke();
            return;
        }
        m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.WaitingApiResopnce, true);
        param.OnComplete += () =>
        {
            m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.Close);
            m_Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.WaitingApiResopnce, false);
        };
        if (param.OrnamentData.IsUserHaving() || param.OrnamentData.IsUsed(param.PellomaId))
            UseRequest(param, true);
        else
            UseWithBuyRequest(param);
    }

    /// <summary>Tells the server that an ornament is used. Without `necessaryResponse` the caller has dressed her already.</summary>
    public void UseRequest(OrnamentSendParam param, bool necessaryResponse)
    {
        if (SaveData.I.Live.IsOpeningLive)
            return;
        var api = new LiveUseOrnamentApi
        {
            Param =
            {
                LiveId = m_LiveId,
                PellomaId = param.PellomaId,
                ItemId = param.OrnamentData.Id,
                ItemType = param.OrnamentData.GetCommonItemTypeInt(),
            },
        };
        Send(api, param, response =>
        {
            if (necessaryResponse)
                UseResponse(param, response.TotalLivePoint, response.UserDataSet is not null);
        });
    }

    public void UseWithBuyRequest(OrnamentSendParam param)
    {
        var api = new LiveUseOrnamentWithBuyApi
        {
            Param =
            {
                ShopItemId = param.OrnamentData.ShopItem!.ShopItemId,
                BeforeAmount = UserManager.I.GetCurrentTotalGoldCount(),
                Token = Utility.GenerateRandomString(32),
                VrAccessToken = "",
                LiveId = m_LiveId,
            },
        };
        Send(api, param, response => UseResponse(param, response.TotalLivePoint, response.UserDataSet is not null));
    }

    public void RemoveRequest(OrnamentSendParam param)
    {
        if (SaveData.I.Live.IsOpeningLive)
            return;
        var api = new LiveRemoveOrnamentApi
        {
            Param =
            {
                LiveId = m_LiveId,
                PellomaId = param.PellomaId,
                ItemId = param.OrnamentData.Id,
                ItemType = param.OrnamentData.GetCommonItemTypeInt(),
            },
        };
        Send(api, param, _ => { });
    }

    /// <summary>Calls the caller back for every outcome of the request.</summary>
    static void Send<TReq, TRes>(Api<TReq, TRes> api, OrnamentSendParam param, Action<TRes> onSuccess)
        where TReq : class, new()
        where TRes : class =>
        NetworkManager.I.Request(
            api,
            response =>
            {
                onSuccess(response);
                param.OnComplete?.Invoke();
            },
            error =>
                (
                    error.Type == (int)ErrorType.UnmatchBalance && param.OnRetry is { } retry ? retry : param.OnComplete
                )?.Invoke()
        );

    void UseResponse(OrnamentSendParam param, int total, bool hasUserData)
    {
        var data = param.OrnamentData;
        m_Dispatcher.Dispatch(
            OrnamentIdControl.RecieveEvent.PutOn,
            new OrnamentIdControl.EventParam
            {
                pellomaId = param.PellomaId,
                type = data.GetOrnamentType(),
                id = data.Id,
                ids = data.GetOrnamentMainIds(),
                subIds = data.GetOrnamentSubIds(),
            }
        );
        m_Dispatcher.Dispatch(Event.OnUseOrnament, data.Id);
        if (hasUserData)
        {
            var pointUp = new LivePointUpEvent(data.GetLivePoint(), total, UILivePointUp.PointType.Costume);
            m_Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.ScheduleLivePointUp, pointUp);
            if (!data.IsUsed(param.PellomaId) && pointUp.AddPoint >= 1)
                m_Dispatcher.Dispatch(LivePointEffectController.RecieveEvent.LivePointUp_Yell, pointUp);
        }
        data.SubHavingAmount(param.PellomaId);
    }
}
