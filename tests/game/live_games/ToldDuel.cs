/*
 * Plays the server's part in three kinds of duel by handing track messages straight to the running
 * live. Each Read method opens the game's screen with a CreateRoom message, then sends one in-game
 * step at a time and waits for what the viewer should read before it sends the next. Tell stamps
 * and delivers the messages, and AssertResult checks the last screen and waits until it is gone. A
 * live must already be running, and the duels of one instance share a message counter.
 */
using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.Bird;
using Brevant.Realtime.OneOnOne;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.LiveGames;

/// <summary>Sends the steps of duels between ミカン and this viewer, as a live does for all who watch, and checks what he reads.</summary>
sealed class ToldDuel(Player player, int track)
{
    /// <summary>
    /// The messages carry the performer's id 1 and not this name, so reading it shows that the
    /// client found the name by itself.
    /// </summary>
    const string Actor = "ミカン";

    /// <summary>
    /// Goes up by one with each message and isn't reset between duels, so later messages have
    /// higher numbers. The first one gets 1.
    /// </summary>
    int told;

    static User Viewer => UserManager.I.UserData;

    /// <summary>A duel for points. Each step shows who it is about, and the last one these words.</summary>
    public void ReadBears(OneOnOneWinner winner, params string[] words)
    {
        // The gap of 30 is wider than the 25 points that she gets below, so the winner stays the
        // one with more points: 95 to 40 if she wins, 65 to 70 if he does.
        var (hers, his) = winner == OneOnOneWinner.Actor ? (70, 40) : (40, 70);
        Open<BirdUI>(new BirdServiceInfo { Status = BirdStatus.CreateRoom, CurrentBattlePellomaID = 1 });
        TellBears(BirdInGameStatus.Prepare);
        player.AssertReads<DecideBattleUserUI>(Actor, Viewer.Name);
        TellBears(BirdInGameStatus.Nexturn);
        player.AssertReads<BirdNextTurnUI>(Viewer.Name, "2", $"/{Stats.MaxTurnCount}");
        TellBears(BirdInGameStatus.Shot);
        player.AssertReads<BirdUI>(Viewer.Name, Actor, $"{hers}", Viewer.Name, $"{his}", "いまの番");
        // Points for what falls after a shot count for that shot.
        TellBears(BirdInGameStatus.Stability);
        // TellBears captures this variable, so the change goes out with the next step. Stability
        // was still told with the old total. The messages hold totals and no gain, so the 25 on
        // the screen is the difference between two of them.
        hers += 25;
        TellBears(BirdInGameStatus.Nexturn);
        player.AssertReads<ShowAcquisitionScoreUI>("25");
        // The next turn is announced after the points. The result is told once that screen is
        // there, so that it doesn't cut in before.
        player.WaitFor<BirdNextTurnUI>();
        TellBears(BirdInGameStatus.Result);
        player.AssertReads<DecideWinnerUI>(Actor, Viewer.Name, $"{hers}", $"{his}");
        AssertResult(words);

        void TellBears(BirdInGameStatus step) =>
            Tell(
                new BirdServiceInfo
                {
                    Status = BirdStatus.Ingame,
                    InGameStatus = step,
                    BattlePlayerInfo = new() { UserID = Viewer.Id, PlayerName = Viewer.Name },
                    CurrentBattlePellomaID = 1,
                    CurrentTurn = OneOnOneTurn.Player,
                    CurrentTurnCount = 2,
                    ActorScore = hers,
                    PlayerScore = his,
                    Winner = winner,
                }
            );
    }

    /// <summary>A duel with penguins, in which the viewer wins and gets a present.</summary>
    public void ReadPenguins()
    {
        Open<PenguinUI>(new PenguinServiceInfo { Status = PenguinStatus.CreateRoom, CurrntBattlePellomaID = 1 });
        TellPenguins(PenguinInGameStatus.Prepared);
        player.AssertReads<DecideBattleUserUI>(Actor, Viewer.Name);
        TellPenguins(PenguinInGameStatus.NextTurn);
        player.AssertReads<NextTurnUI>(Viewer.Name);
        TellPenguins(PenguinInGameStatus.Result);
        // The "×2" comes from the ItemAmount in the message. The present is shown before the
        // result, so it has to be read first.
        player.AssertReads<RewardUI>(Viewer.Name, "×2");
        AssertResult("あなたの勝ち！", Viewer.Name);

        void TellPenguins(PenguinInGameStatus step) =>
            Tell(
                new PenguinServiceInfo
                {
                    Status = PenguinStatus.InGame,
                    InGameStatus = step,
                    BattlePlayerInfo = new() { UserID = Viewer.Id, PlayerName = Viewer.Name },
                    CurrntBattlePellomaID = 1,
                    CurrntTurn = OneOnOneTurn.Player,
                    Winner = OneOnOneWinner.Player,
                    RewardItem = new()
                    {
                        ItemType = (int)CommonItemType.GiftItem,
                        ItemID = 3000001,
                        ItemAmount = 2,
                    },
                }
            );
    }

    /// <summary>A duel in which the viewer throws a fruit out of the bowl: first he is pitied, then the performer is praised.</summary>
    public void ReadFruits()
    {
        Open<FruitsUI>(new FruitsServiceInfo { Status = FruitsStatus.CreateRoom, CurrentBattlePellomaID = 1 });
        TellFruits(FruitsInGameStatus.Prepared);
        player.AssertReads<DecideBattleUserUI>(Actor, Viewer.Name);
        TellFruits(FruitsInGameStatus.NextTurn);
        player.AssertReads<NextTurnUI>(Viewer.Name);
        TellFruits(FruitsInGameStatus.Result);
        player.WaitFor<FaildUI>();
        AssertResult("勝ち！", Actor);

        // No field says that a fruit fell out. The steps tell that it is the viewer's turn and
        // that the performer wins.
        void TellFruits(FruitsInGameStatus step) =>
            Tell(
                new FruitsServiceInfo
                {
                    Status = FruitsStatus.InGame,
                    InGameStatus = step,
                    BattlePleyerInfo = new() { UserID = Viewer.Id, PlayerName = Viewer.Name },
                    CurrentBattlePellomaID = 1,
                    CurrentTurn = OneOnOneTurn.Player,
                    Winner = OneOnOneWinner.Actor,
                }
            );
    }

    /// <summary>Opens the game's screen, which must come before anybody is introduced.</summary>
    void Open<TScreen>(TrackInfo info)
        where TScreen : Component
    {
        Tell(info);
        player.WaitFor<TScreen>();
        // The screen can exist while the stacker is still busy with it, so both are awaited before
        // the first step is told.
        player.WaitFor(() => !SceneObject.FindAny<AppGameUIStacker>()!.IsBusy, "the duel's screen");
    }

    void AssertResult(params string[] words)
    {
        // The texts must match in number and order, so one more or one less on the screen fails
        // too.
        player.WaitFor<ResultUI>();
        Assert.Equal(
            words,
            SceneObject.FindAny<ResultUI>()!.Object.GetAllInChildren<Text>().Select(text => text.Value)
        );
        // Otherwise the next duel could find this old result screen and take it for its own.
        player.WaitFor(() => SceneObject.FindAny<ResultUI>() is null, "the end of the duel");
    }

    /// <summary>
    /// Fills in the track, the tick, the sequence number and the revision of the given info, so
    /// callers pass a new one each time. The tick is the live's present one, which makes the step
    /// due now.
    /// </summary>
    void Tell(TrackInfo info)
    {
        var live = PellomaCommBase.I;
        info.TrackID = track;
        info.Tick = live.Timeline.Tick;
        info.Seq = ++told;
        info.Revision = told;
        live.OnMessage(new SyncTrackData { Info = info });
    }
}
