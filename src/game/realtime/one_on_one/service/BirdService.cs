/*
 * Shows the bird game inside a live and opens the way into its realtime scene. Each synced
 * BirdServiceInfo is turned into dispatcher events for the screen, while two track players feed
 * the score display and the slingshot from media samples. SetupMonitor joins camera, score manager
 * and monitor through the same dispatcher and a render texture that this class owns. OnDispose
 * takes these apart again.
 */
using Brevant.Net;
using Brevant.Realtime.Bird;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Two bears shoot honey pots off a table with a slingshot.</summary>
public class BirdService : OneOnOneService<BirdService, BirdServiceInfo, BirdStatus>
{
    public enum Event
    {
        ChangeUIState = 0,
    }

    BirdSlingshotAngleTrackPlayer m_BirdSlingAngleTrackPlayer;
    ScoreManager? m_ScoreManager;
    RenderTexture? m_ScreenTexture;

    protected override string LogoAssetPath => "Logo/ui_bird_title";
    protected override SoundId.SE TitleSound => SoundId.SE.HoneyBearTitle;
    protected override BirdStatus Status => Info.Status;

    protected override OneOnOneInfo Read(BirdServiceInfo info) => OneOnOneInfo.Of(info);

    protected override void OnInitializeImpl(BirdServiceInfo info)
    {
        // The score player gets its dispatcher at once, since it counts a sample as used even when
        // there is nobody to send it to.
        Manage(AddPlayer<BirdScoreTrackPlayer>(info)).SetUp(Dispatcher);
        m_BirdSlingAngleTrackPlayer = Manage(AddPlayer<BirdSlingshotAngleTrackPlayer>(info));
        base.OnInitializeImpl(info);
    }

    protected override IFuture PushScreen(BirdServiceInfo info) =>
        UIStacker.Push<BirdUI>(
            BirdUI.AssetPath,
            new BirdUI.Param
            {
                Dispatcher = Dispatcher,
                PellomaID = info.CurrentBattlePellomaID,
                Info = info,
            }
        );

    protected override void PopToScreen() => UIStacker.PopTo<BirdUI>();

    protected override void Show(BirdServiceInfo info) =>
        Dispatcher.Dispatch(Event.ChangeUIState, new BirdMain.ChangeStatusParam(info));

    protected override void ShowInGame(BirdServiceInfo before, BirdServiceInfo info) =>
        Dispatcher.Dispatch(
            BirdMain.Event.ChangeUIIngameState,
            new BirdMain.ChangeInGameStatusParam(before.InGameStatus, info)
        );

    protected override void OnSyncImpl(BirdServiceInfo info)
    {
        base.OnSyncImpl(info);
        // Sent on every sync without comparing scores, so a listener must cope with the same
        // values again.
        Dispatcher.Dispatch(BirdMain.Event.UpdateScoreUI, info);
    }

    protected override bool SetupMonitor(SceneObject camera, SceneObject monitor)
    {
        // Both parts are looked up before anything is changed. If one is missing, the answer is
        // false and nothing has been set up.
        if (
            camera.GetInChildren<GameCamera>() is not { } gameCamera
            || monitor.GetInChildren<GameMonitor>() is not { } gameMonitor
        )
            return false;
        gameCamera.Init(Dispatcher);
        // Until this call the angle player refuses its samples and tries them again, so an angle
        // that came early isn't lost.
        m_BirdSlingAngleTrackPlayer.SetGameCamera(gameCamera);
        m_ScoreManager = ScoreManager.Create();
        m_ScoreManager.Init(Dispatcher, gameCamera);
        gameMonitor.Init(Dispatcher);
        m_ScreenTexture = new RenderTexture(Stats.MonitorTextureWidth, Stats.MonitorTextureHeight);
        // The monitor must be initialised with the dispatcher first, as it gets its texture
        // through this event.
        Dispatcher.Dispatch(GameMonitor.ReceiveEvent.SetTexture, m_ScreenTexture);
        return true;
    }

    protected override IRealtimeGameParam CreateParameter(bool isTalk, CutInBannerSetting? banner) =>
        new BirdScene.Parameter(
            Comm!.LiveID,
            isTalk,
            new BirdMain { Info = { LiveGameSettingID = Info.LiveGameSettingID } },
            Info.CurrentBattlePellomaID,
            banner
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameBirdPrepareApi());

    protected override void RequestEnd() => End(new AppLiveGameBirdEndApi());

    protected override void OnDispose()
    {
        // The manager is null if SetupMonitor never got that far, hence the test.
        if (m_ScoreManager.Exists())
            m_ScoreManager.Dispose();
        // The monitor is told to let go of the texture before it is freed. The type arguments are
        // written out because a bare null gives the compiler no type to infer.
        Dispatcher.Dispatch<GameMonitor.ReceiveEvent, RenderTexture?>(GameMonitor.ReceiveEvent.SetTexture, null);
        m_ScreenTexture?.Free();
        base.OnDispose();
    }
}
