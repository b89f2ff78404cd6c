/*
 * Turns the status of the zombie fight into effects on `ZombieUI`. `OpenScreen` adds a
 * `ZombiePlayerTrackPlayer`, which reports changes of the player's state through the same
 * dispatcher, then sets the camera and pushes the screen. `AddSteps` ties statuses to what they
 * play, while `OnSyncImpl` passes on the floor and the player's values. A forced sync also tells
 * the screen to drop the effects still showing, and `OnDispose` gives the standard camera back.
 */
using Brevant.Net;
using Quorix;

namespace Brevant.Live.Service;

/// <summary>The performer fights her way through the floors; the viewers look on, and their gifts help her. Nobody comes too late.</summary>
public class ZombieService : ComicGameService<ZombieService, ZombieServiceInfo, ZombieStatus>
{
    public enum Event
    {
        Effect = 2,
        FloorCount = 3,
        UpdateUI = 4,
        OnSeek = 5,
    }

    public override bool IsArchiveSeekable => true;
    protected override bool IsForLatecomers => true;
    protected override bool IgnoreMaskFloor => true;
    protected override string LogoAssetPath => "Logo/ui_zombie_title";
    protected override ZombieStatus Status => Info.Status;

    protected override bool IsPrepared => Status == ZombieStatus.Prepared;
    protected override bool BeginsCovered => true;

    public override SoundId.SE[] ComicSe =>
        [
            SoundId.SE.ZombieComicPanel_01,
            SoundId.SE.ZombieComicPanel_02,
            SoundId.SE.ZombieComicPanel_02,
            SoundId.SE.ZombieComicPanel_03,
            SoundId.SE.ZombieComicPanel_04,
            SoundId.SE.None,
            SoundId.SE.ZombieComicPanel_05,
        ];

    protected override IFuture OpenScreen(ZombieServiceInfo info)
    {
        var follower = Manage(AddPlayer<ZombiePlayerTrackPlayer>(info));
        // The follower dispatches from its `Update`, so it needs the dispatcher before it first
        // runs.
        follower.SetUp(Dispatcher);
        SetCamera(LiveUserCamera.SettingType.Zombie);
        return UIStacker.Push<ZombieUI>(
            ZombieUI.AssetPath,
            new ZombieUI.Param { Dispatcher = Dispatcher, Info = info }
        );
    }

    protected override void RequestPrepare() => Prepare(new AppLiveGameZombiePrepareApi());

    protected override void AddSteps(GameServiceSteps<ZombieService, ZombieStatus> steps)
    {
        // The step reads the info when it runs, not when it is added, so the effect fits the floor
        // of that moment. Null sends nothing.
        void Add(ZombieStatus status, Func<ZombieServiceInfo, ZombieUI.Effect?> effect) =>
            steps.Add(
                status,
                new GameStep<ZombieService>(game =>
                {
                    if (effect(game.Info) is { } now)
                        game.Dispatcher.Dispatch(Event.Effect, now);
                })
            );
        steps.Add(
            ZombieStatus.Prepared,
            new GameStep<ZombieService>(game => game.EffectPlayer.Play(), game => game.EffectPlayer.Abort())
        );
        steps.Add(
            ZombieStatus.Logo,
            new GameStep<ZombieService>(game => game.ShowLogo(SoundId.SE.ZombieStartJingle), game => game.HideLogo())
        );
        Add(ZombieStatus.Move, _ => ZombieUI.Effect.Move);
        // With 5 floors, a `RoomCount` of 6 means that she got out and gives `GameClear`; 1 to 5
        // give `Floor`, and 0 gives nothing.
        Add(ZombieStatus.Stage, info => info.RoomCount > info.MaxRoomCount ? ZombieUI.Effect.GameClear
            : info.RoomCount >= 1 ? ZombieUI.Effect.Floor
            : null);
        // With 5 floors, 1 to 5 give `Clear`. For 6 nothing is sent, since `Stage` has `GameClear`
        // for it.
        Add(ZombieStatus.Result, info =>
            info.RoomCount > 0 && info.RoomCount <= info.MaxRoomCount ? ZombieUI.Effect.Clear : null
        );
        Add(ZombieStatus.GameOver, _ => ZombieUI.Effect.GameOver);
        // The screen remembers this effect and skips the next `Floor`, so the floor isn't
        // announced again after the pause.
        Add(ZombieStatus.Pause, _ => ZombieUI.Effect.SupportGacha);
        Add(ZombieStatus.Resume, _ => null);
    }

    protected override void OnSyncImpl(ZombieServiceInfo info)
    {
        base.OnSyncImpl(info);
        Dispatcher.Dispatch(Event.FloorCount, info.RoomCount);
        Dispatcher.Dispatch(Event.UpdateUI, info.PlayerInfo);
    }

    protected override void OnForceSync(long tick, ZombieServiceInfo info)
    {
        // The floor goes first, because the screen's `OnSeek` picks its animation by the floor it
        // holds.
        Dispatcher.Dispatch(Event.FloorCount, info.RoomCount);
        Dispatcher.Dispatch(Event.OnSeek);
        base.OnForceSync(tick, info);
    }

    protected override void OnDispose()
    {
        SetCamera(LiveUserCamera.SettingType.Standard);
        End(new AppLiveGameZombieEndApi());
        base.OnDispose();
    }

    internal static void SetCamera(LiveUserCamera.SettingType setting)
    {
        // Does nothing where there is no camera manager, so that `OnDispose` can still go on to
        // its end request.
        if (LiveCameraManager.IsValid())
            LiveCameraManager.I.ChangeUserCamera(setting);
    }
}
