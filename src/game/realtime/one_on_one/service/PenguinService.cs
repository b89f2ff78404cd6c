/*
 * Fits the penguin game into the shared duel service, which decides when things happen while this
 * class supplies the game's own types. When synced data brings a new status or step, the base
 * calls Show or ShowInGame, and these send an event through the Dispatcher to the screen that
 * PushScreen has opened. The monitor is connected later, once the objects on the stage exist.
 */
using Brevant.Net;
using Brevant.Realtime.Penguin;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>Two penguins push each other off an ice floe.</summary>
public class PenguinService : OneOnOneService<PenguinService, PenguinServiceInfo, PenguinStatus>
{
    public enum Event
    {
        ChangeStatus = 0,
        ChangeInGameStatus = 1,
    }

    protected override string LogoAssetPath => "Logo/ui_penguin_title";
    protected override SoundId.SE TitleSound => SoundId.SE.PenguinTitle;
    protected override PenguinStatus Status => Info.Status;

    protected override SoundId.SE[] GetSE() => Sounds;

    protected override OneOnOneInfo Read(PenguinServiceInfo info) => OneOnOneInfo.Of(info);

    protected override IFuture PushScreen(PenguinServiceInfo info) =>
        UIStacker.Push<PenguinUI>(
            PenguinUI.AssetPath,
            new PenguinUI.Param { Dispatcher = Dispatcher, PellomaID = info.CurrntBattlePellomaID }
        );

    protected override void PopToScreen() => UIStacker.PopTo<PenguinUI>();

    protected override void Show(PenguinServiceInfo info) =>
        Dispatcher.Dispatch(Event.ChangeStatus, new PenguinUI.ChangeStatusParam(info.Status, info));

    /// <summary>
    /// When the screen has just opened, the base passes the same data twice, so the previous step
    /// equals the current one.
    /// </summary>
    protected override void ShowInGame(PenguinServiceInfo before, PenguinServiceInfo info) =>
        Dispatcher.Dispatch(
            Event.ChangeInGameStatus,
            new PenguinUI.ChangeInGameStatusParam(before.InGameStatus, info.InGameStatus, info)
        );

    protected override bool SetupMonitor(SceneObject camera, SceneObject monitor)
    {
        // Both parts are looked up before either is initialised. The base asks again until this
        // returns true, so a half-finished setup would run Init twice on the part found first.
        if (
            camera.GetInChildren<GameCamera>() is not { } gameCamera
            || monitor.GetInChildren<GameMonitor>() is not { } gameMonitor
        )
            return false;
        gameCamera.Init(Dispatcher);
        gameMonitor.Init(Dispatcher);
        gameCamera.CreateRenderTexture(PenguinMain.MonitorTextureWidth, PenguinMain.MonitorTextureHeight);
        return true;
    }

    protected override IRealtimeGameParam CreateParameter(bool isTalk, CutInBannerSetting? banner) =>
        new PenguinScene.Parameter(
            Comm!.LiveID,
            isTalk,
            new PenguinMain { Info = { LiveGameSettingID = Info.LiveGameSettingID } },
            Info.CurrntBattlePellomaID,
            banner
        );

    protected override void RequestPrepare() => Prepare(new AppLiveGamePenguinPrepareApi());

    /// <summary>
    /// The base calls this on every disposal without looking at the status, so also when the duel
    /// is left midway.
    /// </summary>
    protected override void RequestEnd() => End(new AppLiveGamePenguinEndApi());
}
