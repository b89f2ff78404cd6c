/*
 * Connects the synced state of the fight with its screen. OpenScreen gives one Dispatcher to both
 * the track player and ZombieIntrasquadUI, so changes on the timeline and changes of the service
 * info reach the same handlers. OnSyncImpl passes each new info on, while AddSteps ties statuses
 * to effects. OnDispose undoes what the service has changed outside itself: the camera setting and
 * the gift button.
 */
using Brevant.Net;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>The performer holds out against those who have waited too long until time is up; the viewers look on, and their gifts help her. Nobody comes too late.</summary>
public class ZombieIntrasquadService
    : ComicGameService<ZombieIntrasquadService, ZombieIntrasquadServiceInfo, ZombieIntrasquadStatus>
{
    /// <summary>
    /// Sync carries the whole service info, Effect a ZombieIntrasquadUI.Effect, and UpdateUI the
    /// ZombieIntrasquadPlayerInfo; the handlers in ZombieIntrasquadUI take exactly these types.
    /// </summary>
    public enum Event
    {
        Sync = 0,
        Effect = 1,
        UpdateUI = 2,
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    protected override bool IgnoreMaskFloor => true;
    protected override string LogoAssetPath => "Logo/ui_zombie_title";
    protected override ZombieIntrasquadStatus Status => Info.Status;

    /// <summary>The comic of this game is silent.</summary>
    public override SoundId.SE[] ComicSe => [];
    protected override bool IsPrepared => Status == ZombieIntrasquadStatus.Prepared;
    protected override LiveTransition.TransitionType Cover => LiveTransition.TransitionType.Normal;

    protected override IFuture OpenScreen(ZombieIntrasquadServiceInfo info)
    {
        // The track player must have the Dispatcher before its first Update, because a first
        // difference in revision or time is dispatched at once.
        Manage(AddPlayer<ZombieIntrasquadPlayerTrackPlayer>(info)).SetUp(Dispatcher);
        ZombieService.SetCamera(LiveUserCamera.SettingType.Zombie);
        return UIStacker.Push<ZombieIntrasquadUI>(
            ZombieIntrasquadUI.AssetPath,
            new ZombieIntrasquadUI.Param { Dispatcher = Dispatcher, Info = info }
        );
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameZombieIntrasquadPrepareApi());

    protected override void AddSteps(GameServiceSteps<ZombieIntrasquadService, ZombieIntrasquadStatus> steps)
    {
        void Show(ZombieIntrasquadUI.Effect effect) => Dispatcher.Dispatch(Event.Effect, effect);
        steps.Add(
            ZombieIntrasquadStatus.Prepared,
            new GameStep<ZombieIntrasquadService>(game => game.EffectPlayer.Play(), game => game.EffectPlayer.Abort())
        );
        steps.Add(ZombieIntrasquadStatus.Rule, new GameStep<ZombieIntrasquadService>());
        steps.Add(
            ZombieIntrasquadStatus.Ingame,
            new GameStep<ZombieIntrasquadService>(_ => Show(ZombieIntrasquadUI.Effect.Start))
        );
        // Whatever isn't a win counts as a defeat here: a missing ResultInfo and the result None
        // show GameOver just as Lose does.
        steps.Add(
            ZombieIntrasquadStatus.Result,
            new GameStep<ZombieIntrasquadService>(game =>
                Show(
                    game.Info.ResultInfo?.Result == ZombieIntrasquadResult.Win
                        ? ZombieIntrasquadUI.Effect.Clear
                        : ZombieIntrasquadUI.Effect.GameOver
                )
            )
        );
        steps.Add(ZombieIntrasquadStatus.Rankup, new GameStep<ZombieIntrasquadService>());
    }

    /// <summary>
    /// UpdateUI sends the player info again with each sync, whether or not its revision number has
    /// changed. The gift button follows the status, so leaving Ingame for Result switches it off.
    /// </summary>
    protected override void OnSyncImpl(ZombieIntrasquadServiceInfo info)
    {
        base.OnSyncImpl(info);
        Dispatcher.Dispatch(Event.Sync, info);
        Dispatcher.Dispatch(Event.UpdateUI, info.PlayerInfo);
        EnableGiftButton(info.Status == ZombieIntrasquadStatus.Ingame);
    }

    /// <summary>Gifts help while she fights.</summary>
    void EnableGiftButton(bool isEnabled) =>
        Dispatcher.Dispatch(UILiveFooter.ReceivedEvent.EnableGiftButton, isEnabled);

    /// <summary>
    /// A sync outside Ingame has left the gift button off, so it is switched on again for what
    /// follows. The base comes last, since the lines before it still use the Dispatcher.
    /// </summary>
    protected override void OnDispose()
    {
        EnableGiftButton(true);
        ZombieService.SetCamera(LiveUserCamera.SettingType.Standard);
        End(new AppLiveGameZombieIntrasquadEndApi());
        base.OnDispose();
    }
}
