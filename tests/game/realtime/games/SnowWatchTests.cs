/*
 * Checks what a viewer sees who only watches a snowball fight, without a part in it. The test
 * opens a recorded live and feeds made-up track data into it: Announce hands over the state of the
 * fight and the things on stage, and Tell puts the fighters' health on the timeline. Both stamp
 * their data with the live's current tick and with counters that only grow. The one test goes
 * through the whole course in order, from the steps before the fight to its results, and each
 * stage builds on the one before.
 */
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Realtime.FieldBattle;
using Brevant.Share;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Tests.Game.LiveGames;

namespace Tests.Game.Realtime.Games;

public sealed class SnowWatchTests : PlayedTests
{
    /// <summary>
    /// The first four are track numbers, by which Find gets a thing back after Place. Sora is the
    /// performer's model.
    /// </summary>
    const int Fight = 300,
        Town = 301,
        Performer = 302,
        Guest = 303,
        Sora = 4;

    /// <summary>The steps before the fight begins, and what viewers read in each.</summary>
    static readonly (FieldBattleServiceInfo Step, string Words)[] s_Before =
    [
        (new() { Status = FieldBattleStatus.Prepared }, "ゆきがっせん"),
        (new() { Status = FieldBattleStatus.UserSelect }, "だれと、たたかおうかな"),
        (
            new() { Status = FieldBattleStatus.InGame, InGameStatus = FieldBattleInGameStatus.StartWait },
            "みんなを、まっています"
        ),
    ];

    /// <summary>
    /// Set by the test once the live runs. Tell, Find and Announce cannot be used before that.
    /// </summary>
    PellomaCommBase live = null!;
    /// <summary>
    /// Two separate counts, one for Announce and one for Tell. Both are raised before use, so the
    /// first number sent is 1.
    /// </summary>
    int number,
        told;

    [Fact]
    public void Who_watches_sees_the_town_around_the_performer()
    {
        Recording.Watch(player, "ToyBox FieldBattle");
        player.WaitFor(() => SceneObject.FindAny<AvatarTrack>() is not null, "the live");
        live = PellomaCommunication.I!;
        foreach (var (step, words) in s_Before)
        {
            // All steps go to the same track, so each replaces the state before it.
            Announce(step, Fight);
            player.WaitFor(() => player.Sees(words), words);
        }
        // The value before the fight, against which the lower one during the fight is compared.
        Assert.Equal(StageCover.Usual, StageCover.Top);
        // After a jump into the middle of a recording, all earlier data arrives at once.
        Announce(Fighting(FieldBattleInGameStatus.Playing), Fight);
        Place("FieldBattle_Object_02000001", Town);
        Place("FieldBattle_Character_00000000", Performer);
        // Who joins during a fight hears of its guests before they appear.
        const int wait = 3000;
        // He is due 3000 ms from now, but Tell already reports his health at once.
        Place("FieldBattle_Character_01000001", Guest, wait);
        player.WaitFor<FieldBattleService>();
        Tell(hp: 1000);
        // It is not enough that her object exists: the live's camera must draw at least one
        // renderer of her figure.
        player.WaitFor(
            () => Find(Performer)?.GetInChildren<ActorInfomation>() is { } figure && Seen(figure.Object) > 0,
            "the performer"
        );
        player.WaitFor(() => IsFollowed, "her camera");
        Assert.True(StageCover.Top < StageCover.Usual);
        player.AssertReads<UIFieldBattle_InGameHeader_PlayerState>("ソラ");
        // 60 * 7 = 420 frames, seven seconds at 60 a second, which outlasts the guest's delay of
        // 3000 ms. Find(Guest) below relies on it.
        player.Step(60 * 7);
        SceneObject.FindAny<FieldBattleService>()!.Dispatcher.Dispatch(CameraTrack.Event.ChangeCut);
        // A change of cut must not take the view away from a fighter.
        Assert.True(IsFollowed);
        Assert.NotEqual(0, Seen(Find(Town)!));
        // His health of 1000 was sent before he appeared, and must still hold now.
        Assert.False(Find(Guest)!.GetInChildren<FieldBattlePlayerController>()!.IsDead());
        Tell(hp: 500);
        // 1000 is full strength, so 500 reads as half.
        player.AssertReads<UIFieldBattle_InGameHeader_PlayerState>("50%");
        // From 500 to 1350 she gains 850, and ends above full strength. The growth is what brings
        // the words.
        Tell(hp: 1350);
        player.WaitFor(() => player.Sees("あったかい！"), "the gift");
        Announce(Fighting(FieldBattleInGameStatus.Result, FieldBattleInGameResult.TimeOut), Fight);
        player.WaitFor(() => player.Sees("ひきわけ"), "the end of a fight that ran out of time");
        // A second result for the same fight. Clear is the performer's victory, so her team is
        // named.
        Announce(Fighting(FieldBattleInGameStatus.Result, FieldBattleInGameResult.Clear), Fight);
        player.AssertReads<UIFieldBattle_InGame_Result>("ソラチーム");
        player.AssertNoErrors();
    }

    /// <summary>
    /// The performer's user ID is the same as in the record that Tell sends for her. The list of
    /// fighting viewers is empty.
    /// </summary>
    static FieldBattleServiceInfo Fighting(
        FieldBattleInGameStatus step,
        FieldBattleInGameResult result = FieldBattleInGameResult.None
    ) =>
        new()
        {
            Status = FieldBattleStatus.InGame,
            InGameStatus = step,
            Result = result,
            InGameMissionType = (int)SyncMain.InGameMissionType.Revellion,
            CurrentBattleTalentPellomaID = [Sora],
            CurrentBattleTalentUserID = ["performer"],
            CurrentBattleUserIDList = [],
        };

    /// <summary>Sends the performer's strength, beside an unhurt guest. When it grows, somebody has given her something.</summary>
    void Tell(int hp) =>
        live.Timeline.Dispatch(
            new FieldBattleGameMediaData
            {
                TrackID = Fight,
                Tick = live.Timeline.Tick,
                Revision = ++told,
                PlayerInfoList =
                [
                    Record(Performer, "performer", SyncMain.CharacterType.ActorPlayer, Sora, hp),
                    Record(Guest, "guest", SyncMain.CharacterType.GuestPlayer, -1, 1000),
                ],
            }
        );

    /// <summary>
    /// Reads `told` after Tell has raised it: initializers run in written order, and Revision comes
    /// before the list. With the list first, the records would carry the number before.
    /// </summary>
    FieldBattleSyncPlayerInfo Record(int track, string user, SyncMain.CharacterType type, int model, int hp) =>
        new()
        {
            RevisionNumber = told,
            TrackID = track,
            UserID = user,
            CharacterType = (int)type,
            CharacterModelID = model,
            Hp = hp,
            ActionParams = new int[(int)Brevant.Realtime.FieldBattle.Player.ActionParamsType.Max],
            AnimatorParams = new int[(int)Brevant.Realtime.FieldBattle.Player.AnimatorParamsType.Max],
        };

    static bool IsFollowed =>
        SceneObject.FindAll<UIFieldBattle_InGameHeader_PlayerState>().Exists(entry => entry.IsCameraSelected);

    /// <summary>
    /// Null for an unknown track, and also for a known one whose thing does not exist at the
    /// moment, as with the guest before his time.
    /// </summary>
    SceneObject? Find(int track) =>
        live.Tracks!.Find<InstrumentTrack>(track) is { } thing && thing.Exists() ? thing.Object : null;

    /// <summary>How many renderers of a thing the live's camera draws.</summary>
    static int Seen(SceneObject thing) =>
        thing
            .GetAllInChildren<Renderer>()
            .Count(one => one.Enabled && (LiveCameraManager.I.LayerMask & 1 << one.Object.Layer) != 0);

    /// <summary>Announces a thing that appears after so many milliseconds.</summary>
    void Place(string name, int track, int delay = 0) =>
        Announce(
            new InstrumentTrackInfo
            {
                ObjID = name,
                Name = name,
                StateInfo = new InstrumentStateInfo { State = InstrumentState.Normal },
            },
            track,
            delay
        );

    /// <summary>
    /// Writes into the info it is given, the shared steps of s_Before included. Seq and Revision
    /// get the same number, and a delay moves only the tick.
    /// </summary>
    void Announce(TrackInfo info, int track, int delay = 0)
    {
        info.TrackID = track;
        info.Seq = ++number;
        info.Revision = number;
        info.Tick = live.Timeline.Tick + delay;
        live.OnMessage(new SyncTrackData { Info = info });
    }
}
