/*
 * Shows the fruits game inside a live and opens the way into its realtime scene. Each synced
 * FruitsServiceInfo becomes dispatcher events for the screen, one for the phase of the service and
 * one for the step within a game. Camera and monitor are bound to the same dispatcher, and the
 * scene's parameter takes a new FruitsMain with the live's game setting.
 */
using Brevant.Net;
using Brevant.Realtime.Fruits;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Two gorillas throw fruit into a bowl that sways.</summary>
public class FruitsService : OneOnOneService<FruitsService, FruitsServiceInfo, FruitsStatus>
{
    /// <summary>
    /// This class itself dispatches only the first two. ChangeStatus carries a bare FruitsStatus
    /// and ChangeInGameStatus a parameter object, so a listener has to match the type to the event.
    /// </summary>
    public enum Event
    {
        ChangeStatus = 0,
        ChangeInGameStatus = 1,
        Call = 2,
        ShowReward = 3,
    }

    protected override string LogoAssetPath => "Logo/ui_fruits_title";
    protected override SoundId.SE TitleSound => SoundId.SE.FruitsTitle;
    protected override FruitsStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => Sounds;

    protected override OneOnOneInfo Read(FruitsServiceInfo info) => OneOnOneInfo.Of(info);

    protected override IFuture PushScreen(FruitsServiceInfo info) =>
        UIStacker.Push<FruitsUI>(
            FruitsUI.AssetPath,
            new CommonFruitsUIParam { Dispatcher = Dispatcher, PellomaID = info.CurrentBattlePellomaID }
        );

    protected override void OnSyncImpl(FruitsServiceInfo info)
    {
        // The base handles the sync first, so the name set below is the one that remains.
        base.OnSyncImpl(info);
        // What is played says more in a report than the round does.
        SetStateName(nameof(FruitsService), $"{info.InGameStatus}");
    }

    protected override void PopToScreen() => UIStacker.PopTo<FruitsUI>();

    protected override void Show(FruitsServiceInfo info) => Dispatcher.Dispatch(Event.ChangeStatus, info.Status);

    protected override void ShowInGame(FruitsServiceInfo before, FruitsServiceInfo info) =>
        Dispatcher.Dispatch(
            Event.ChangeInGameStatus,
            new FruitsUI.ChangeInGameStatusParam(before.InGameStatus, info.InGameStatus, info)
        );

    protected override bool SetupMonitor(SceneObject camera, SceneObject monitor)
    {
        // Nothing is bound unless both parts are found.
        if (
            camera.GetInChildren<GameCamera>() is not { } gameCamera
            || monitor.GetInChildren<GameMonitor>() is not { } gameMonitor
        )
            return false;
        gameCamera.Bind(Dispatcher);
        gameMonitor.Bind(Dispatcher);
        // The camera makes the texture itself, so this class holds none and has none to free. It
        // comes after both are bound to the dispatcher.
        gameCamera.CreateRenderTexture(FruitsMain.MonitorTextureWidth, FruitsMain.MonitorTextureHeight);
        return true;
    }

    protected override IRealtimeGameParam CreateParameter(bool isTalk, CutInBannerSetting? banner) =>
        new FruitsScene.Parameter(
            Comm!.LiveID,
            new FruitsMain { Info = { LiveGameSettingID = Info.LiveGameSettingID } },
            isTalk,
            Info.CurrentBattlePellomaID,
            banner
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGameFruitsPrepareApi());

    protected override void RequestEnd() => End(new AppLiveGameFruitsEndApi());
}
