using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Realtime.OneOnOne;
using LocalServers.Performers;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.LiveGames;

/// A finger plays the games with the performers, in the recording of a live. Bingo, which comes last, deals its card.
[Collection("engine")]
public sealed class GameTests
{
    /// A game with what can be pressed in its round, in the order of the answers. Where they are judged he gives one that comes to this, and reads these words.
    /// <param name="First">The number of the first answer.</param>
    sealed record Played(
        string Name,
        string[] Choices,
        LiveGameResultStatus Outcome = LiveGameResultStatus.None,
        string Words = "",
        int Round = 1,
        int First = 1
    );

    static readonly Played[] Games =
    [
        new("rps", ["m_RockButton", "m_PaperButton", "m_ScissorsButton"], LiveGameResultStatus.Win, "勝ち！"),
        new("quiz", ["m_MaruButton", "m_BatsuButton"], LiveGameResultStatus.Lose, "ざんねん"),
        new("minority", ["m_Button"], LiveGameResultStatus.Win, "少数派！"),
        new("hal", ["m_HighButton", "m_LowButton"], LiveGameResultStatus.Win, "ヒット！"),
        new("amida", ["m_Button"], LiveGameResultStatus.Win, First: 0),
        new("burger", ["m_Button"]),
        new("mole", ["m_Button"]),
        new("watch", ["Start"]),
        new("rocket", ["m_ProcessButton"]),
        new("shinobi", ["m_ProcessButton"]),
        new("ufo", ["m_Button"], LiveGameResultStatus.Win, "せいかい！", Round: 0),
    ];

    static readonly string[] s_Verdicts =
    [
        "勝ち！",
        "まけ……",
        "あいこ",
        "せいかい！",
        "ざんねん",
        "少数派！",
        "多数派……",
        "ヒット！",
        "ミス",
    ];

    [Fact]
    public void All_are_played_to_their_ends()
    {
        using var player = new Player { WaitingFrame = 1f / 20 };
        var hosts = Recording.Watch(player, string.Join(' ', [.. Games.Select(game => game.Name), "squad", "bingo"]));
        foreach (var (game, host) in Games.Zip(hosts))
        {
            Button[] buttons = [];
            player.WaitFor(() => (buttons = Pressable(game.Choices)).Length > 0, $"the choice of {game.Name}");
            var isJudged = game.Outcome != LiveGameResultStatus.None;
            var answer = isJudged
                ? Enumerable.Range(0, buttons.Length).First(at => Judge(at).Status == game.Outcome)
                : 0;
            var before = Points();
            // While they slide in, a finger meets the neighbour.
            player.Step(30);
            player.Tap(buttons[answer]);
            if (game.Words != "")
            {
                string? read = null;
                player.WaitFor(
                    () => (read = s_Verdicts.FirstOrDefault(Reads)) is not null,
                    $"a verdict in {game.Name}"
                );
                Assert.Equal(game.Words, read);
            }
            string? goal = null;
            player.WaitFor(
                () =>
                {
                    goal = WordsAtBean() ?? goal;
                    return player.Sees("おわり");
                },
                $"the end of {game.Name}"
            );
            if (isJudged)
                Assert.Equal(Judge(answer).Points, Points() - before);
            if (game.Name == "amida")
                Assert.Equal($"{Judge(answer).Points}pt", goal);

            GameVerdict Judge(int at) => host.Judge(game.Round, $"{at + game.First}");
        }
        player.WaitFor(() => player.Sees("もちこたえた！") || player.Sees("つかまった"), "the end of her training");
        player.WaitFor<BingoUI>();
        player.WaitFor(() => SceneObject.FindAll<BingoCardCellUI>().Any(), "the card");
        var card = Card();
        player.WaitFor<BingoMachineMixer>();
        Assert.InRange(SceneObject.FindAny<BingoMachineMixer>()!.Transform.Position.X, .5f, 1.2f);
        string[] lit = [];
        player.WaitFor(() => (lit = Card("Lot")).Length > 0, "a number of his card");
        Assert.Equal(card, Card());
        var drawn = PellomaCommBase.I.GetTrackInfos().OfType<BingoServiceInfo>().Single().LotteryLog;
        Assert.All(lit, number => Assert.Contains(drawn, lot => $"{lot.Number}" == number));
        AssertWon(player, OneOnOneWinner.Actor, "勝ち！", "ミカン");
        AssertWon(player, OneOnOneWinner.Player, "あなたの勝ち！", UserManager.I.UserData.Name);
        player.AssertNoErrors();

        static Button[] Pressable(string[] names) =>
            [
                .. (SceneObject.FindAny<AppGameUIStacker>()?.Object.GetAllInChildren<Button>() ?? [])
                    .Where(button => names.Contains(button.Object.Name) && button.IsUsable)
                    .OrderBy(button => Array.IndexOf(names, button.Object.Name))
                    // Saucers have changed places.
                    .ThenBy(button => button.Object.GetInParents<UFOButton>(true)?.CurrentPositionIndex),
            ];

        static string[] Card(string state = "") =>
            [
                .. SceneObject
                    .FindAll<BingoCardCellUI>()
                    .Where(cell => state == "" || cell.Object.GetInChildren<Animator>()!.Current().Is(state))
                    .Select(cell => cell.Object.GetInChildren<Text>()?.Value ?? ""),
            ];

        // The audience writes such words, too, with others.
        static bool Reads(string words) => SceneObject.FindAll<Text>().Any(text => text.Value == words);

        static int Points() => UserManager.I.UserDataSet!.UserCommentLevelList!.Sum(level => level.Point);

        // On the ladder they tell what its end brings.
        static string? WordsAtBean() =>
            SceneObject.FindByName("m_JackRectTrans") is { Active: true } bean
                ? bean.GetInParents<AmidaUI>()!
                    .Object.GetAllInChildren<Text>()
                    .Where(text => text.Value.EndsWith("pt"))
                    .MinBy(text => Vector3.Distance(text.Transform.Position, bean.Transform.Position))
                    ?.Value
                : null;
    }

    /// The live tells of the end of a duel between ミカン and this viewer, who reads these words.
    static void AssertWon(Player player, OneOnOneWinner winner, params string[] words)
    {
        var (live, viewer) = (PellomaCommBase.I, UserManager.I.UserData);
        live.OnMessage(
            new SyncTrackData
            {
                Info = new BirdServiceInfo
                {
                    TrackID = 1000 + (int)winner,
                    Tick = live.Timeline.Tick,
                    Revision = 1,
                    Status = BirdStatus.Ingame,
                    InGameStatus = BirdInGameStatus.Result,
                    BattlePlayerInfo = new BirdCurrentBattlePlayerInfo { UserID = viewer.Id, PlayerName = viewer.Name },
                    CurrentBattlePellomaID = 1,
                    CurrentTurn = OneOnOneTurn.Player,
                    Winner = winner,
                },
            }
        );
        player.WaitFor<ResultUI>();
        Assert.Equal(
            words,
            SceneObject.FindAny<ResultUI>()!.Object.GetAllInChildren<Text>().Select(text => text.Value)
        );
        player.WaitFor(() => SceneObject.FindAny<ResultUI>() is null, "the end of the duel");
    }

    /// Out of his hole, three seconds in the cheese, and home; whoever is caught goes again.
    [Fact]
    public void A_thief_brings_cheese_home_and_the_server_counts_it()
    {
        using var player = new Player();
        Recording.Watch(player, "kingdom");
        var finger = new KingdomFinger(player, Hand.All[0]);
        var arrows = new List<bool>();
        player.WaitFor(
            () =>
            {
                finger.Play();
                if (LeadsHome() is { } leads)
                    arrows.Add(leads);
                return player.Sees("1<size=30>コ") || player.Sees("2<size=30>コ");
            },
            "the first piece"
        );
        // Where he turns round, it follows a moment later.
        Assert.True(arrows.Count(leads => leads) > arrows.Count / 2, "the arrow leads elsewhere than home");
        // What the server doesn't count is taken back.
        player.Step(200);
        Assert.False(player.Sees("0<size=30>コ"));
        player.AssertNoErrors();
    }

    /// Whether the arrow points to the only hole that is open; null while there is none, or he stands at it.
    static bool? LeadsHome()
    {
        if (
            SceneObject.FindByName("m_ArrowObj")?.Transform is not { Object.Active: true } arrow
            || SceneObject.FindAll<KingdomHoleController>().Find(one => one.Contains(one.Transform.Position))
                is not { } home
        )
            return null;
        var way = (home.Transform.Position - arrow.Position) with { Y = 0 };
        return way.Length() > 1 ? Vector3.Dot(arrow.Forward, way.Unit()) > .95f : null;
    }
}
