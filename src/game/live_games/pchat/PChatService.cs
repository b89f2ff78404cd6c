using Brevant.Net;

namespace Brevant.Live.Service;

/// <summary>A talk for entitled viewers only. All others have to leave the live.</summary>
public class PChatService : AppGameService<PchatServiceInfo>
{
    StageColors m_Colors;
    bool m_HasAsked,
        m_CanView;

    public override bool IsArchiveSeekable => true;
    public override bool IsArchiveSkipable => true;
    protected override string LogoAssetPath => "";

    protected override void OnInitializeImpl(PchatServiceInfo info)
    {
        Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Pause);
        m_Colors = new StageColors(this);
        m_Colors.Load(info.ColorAssetID);
    }

    /// <summary>Viewers who join late are asked as well.</summary>
    protected override void OnSync(PchatServiceInfo info)
    {
        if (!m_HasAsked)
        {
            m_HasAsked = true;
            Dispatcher.Dispatch(TransitionTrack.Event.CancelGift, true);
            // Viewers can still write while the gate is closed, so the comments move in front of it. They would cover the tips, which are therefore hidden.
            Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, true);
            OutTransition(
                new LiveTransition.TransitionParam(LiveTransition.TransitionType.PellGate, Request)
                {
                    IsHideTips = true,
                }
            );
        }
        Follow();
    }

    void Follow()
    {
        if (m_CanView && Info.Status == PchatStatus.Chat)
            m_Colors.Show();
    }

    /// <summary>Asks the server, while the gate is closed, whether the viewer may stay. Without an answer he stays.</summary>
    void Request()
    {
        if (!this.Exists())
            return;
        var api = new AppLiveGamePrivateLivePrepareApi();
        api.Param.LiveId = Comm!.LiveID;
        api.Param.LiveGameSettingId = Info.LiveGameSettingID;
        AppLiveGamePrivateLivePrepareResponse? response = null;
        api.OnSuccess += answer => response = answer;
        api.WhenOver(() =>
        {
            if (!this.Exists())
                return;
            if (response is { CanViewing: false })
            {
                // The home tells the viewer why he was led out.
                Dispatcher.Dispatch(LiveScene.ReceiveEvent.OnKick);
                return;
            }
            if (response is not null)
                Enter(response);
            InTransition(null);
            Dispatcher.Dispatch(UILiveChat.ReceiveEvent.SetOrderFront, false);
            Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Resume);
        });
        NetworkManager.I.Request(api);
    }

    void Enter(AppLiveGamePrivateLivePrepareResponse response)
    {
        m_CanView = true;
        OnEntry(response.LiveShopCategoryList ?? []);
        if (response.LiveShopCategoryList is { Length: > 0 } gifts)
            Dispatcher.Dispatch(UILiveGiftSelect.RecieveEvent.ApplyDefault, gifts);
        if (Comm is { IsRealtimeLive: true } && response.CdnResource is not null)
            Comm.UpdateCdnResource(response.CdnResource);
        Follow();
    }

    protected override void OnDispose()
    {
        Dispatcher.Dispatch(UILiveNotification.ReceiveEvent.Resume);
        base.OnDispose();
    }
}
