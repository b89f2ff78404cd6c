using Brevant;
using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Brevant.Share.Zombie;
using LocalServers.Performers;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;

namespace Tests.Game.LiveGames;

/// <summary>A finger plays the games with the performers, in the recording of a live. Bingo, which comes last, deals its card.</summary>
public sealed class GameTests : PlayedTests
{
    /// <summary>A game with what can be pressed in its round, in the order of the answers. Where they are judged he gives one that comes to this.</summary>
    /// <param name="First">The number of the first answer.</param>
    sealed record Played(
        string Name,
        string[] Choices,
        LiveGameResultStatus Outcome = LiveGameResultStatus.None,
        int Round = 1,
        int First = 1
    );

    static readonly Played[] Games =
    [
        new("rps", ["m_RockButton", "m_PaperButton", "m_ScissorsButton"], LiveGameResultStatus.Win),
        new("quiz", ["m_MaruButton", "m_BatsuButton"], LiveGameResultStatus.Lose),
        new("minority", ["m_Button"], LiveGameResultStatus.Win),
        new("hal", ["m_HighButton", "m_LowButton"], LiveGameResultStatus.Win),
        new("amida", ["m_Button"], LiveGameResultStatus.Win, First: 0),
        new("shinobi", ["m_ProcessButton"]),
        new("ufo", ["m_Button"], LiveGameResultStatus.Win, Round: 0),
    ];

    /// <summary>The games that he plays alone: what he reads before he begins, and how many points a mistake costs.</summary>
    static readonly (string Name, int Cost, string[] Words)[] s_Alone =
    [
        ("watch", 0, ["ぴったり、止めよう！", "03.00", "00.00"]),
        ("meteo", 3, ["いん石をキャッチ！", "0"]),
        ("mole", 3, ["小包をタップ！", "0"]),
        ("burger", 1, ["1から、じゅんに！", "0"]),
        ("rocket", 0, ["タップで、右と左！", "0"]),
    ];

    /// <summary>The acts after the games. Duels are told during the songs.</summary>
    const string Rest = "title letter image zombie squad secret ToyBox ToyBox bingo";

    [Fact]
    public void All_are_played_to_their_ends()
    {
        player.WaitingFrame = 1f / 20;
        var hosts = Recording.Watch(
            player,
            string.Join(' ', [.. Games.Select(game => game.Name), .. s_Alone.Select(game => game.Name), Rest])
        );
        Assert.Multiple([
            .. Games.Zip(hosts, (game, host) => (Action)(() => PlayAsSeen(game, host))),
            .. s_Alone.Zip(hosts.Skip(Games.Length), (game, host) =>
                (Action)(() => PlayAlone(game.Name, game.Cost, game.Words, host))
            ),
            () => player.AssertReads<LpgTitleBingoCardUI>([.. BingoHost.PointsForCards.Select(points => $"{points}")]),
            () => player.AssertScenes("game-letter-scenes", HearLetters, ScreenText.Read<LetterUI>),
            () => player.AssertScenes("game-image-scenes", HearLines, ScreenText.Read<LetterUI>),
            WatchNight,
            WatchTraining,
            HearSecrets,
            () => new ToldDuel(player, 1001).ReadBears(OneOnOneWinner.Actor, "勝ち！", "ミカン"),
            () =>
                new ToldDuel(player, 1002).ReadBears(
                    OneOnOneWinner.Player,
                    "あなたの勝ち！",
                    UserManager.I.UserData.Name
                ),
            () => new ToldDuel(player, 1003).ReadPenguins(),
            () => new ToldDuel(player, 1004).ReadFruits(),
            PlayBingo,
            LeaveAtEnd,
            () => player.AssertNoErrors(),
        ]);
    }

    /// <summary>
    /// Plays a game and compares its scenes from start to end: the answers, and what comes of his.
    /// Two games differ each time, by how others move on the ladder and by how long he needs for a ninja, so those are only played.
    /// </summary>
    void PlayAsSeen(Played game, GameHost host)
    {
        if (game.Name is "amida" or "shinobi")
            Play(game, host);
        else
            player.AssertScenes(
                $"game-{game.Name}-scenes",
                () => Play(game, host),
                ScreenText.Read<AppGameUIStacker>,
                ScreenText.Read<UILiveEffect>
            );
    }

    void Play(Played game, GameHost host)
    {
        Button[] buttons = [];
        player.WaitFor(() => (buttons = Pressable(game.Choices)).Length > 0, $"the choice of {game.Name}");
        var isJudged = game.Outcome != LiveGameResultStatus.None;
        var answer = isJudged ? Enumerable.Range(0, buttons.Length).First(at => Judge(at).Status == game.Outcome) : 0;
        var before = Points();
        // While they slide in, a finger meets the neighbour.
        player.Step(60);
        if (game.Name == "amida")
            player.AssertScreen<AppGameUIStacker>("game-amida");
        // Until time is up he may change his mind.
        if (game.Name is "rps" or "quiz" or "minority" or "hal")
        {
            player.Tap(buttons[answer == 0 ? 1 : 0]);
            player.Step(20);
        }
        player.Tap(buttons[answer]);
        if (game.Name == "shinobi")
            CatchNinja();
        string? goal = null;
        player.WaitFor(
            () =>
            {
                goal = WordsAtBean() ?? goal;
                return player.Sees("おわり");
            },
            $"the end of {game.Name}"
        );
        AssertEmptyStage();
        if (isJudged)
            Assert.Equal(Judge(answer).Points, Points() - before);
        if (game.Name == "amida")
            Assert.Equal($"{Judge(answer).Points}pt", goal);

        GameVerdict Judge(int at) => host.Judge(game.Round, $"{at + game.First}");

        // The points at the end of the ladder that belongs to the bean.
        static string? WordsAtBean() =>
            SceneObject.FindByName("m_JackRectTrans") is { Active: true } bean
                ? bean.GetInParents<AmidaUI>()!
                    .Object.GetAllInChildren<Text>()
                    .Where(text => text.Value.EndsWith("pt"))
                    .MinBy(text => Vector3.Distance(text.Transform.Position, bean.Transform.Position))
                    ?.Value
                : null;
    }

    /// <summary>Asserts that nothing is left of a game but the word for its end.</summary>
    static void AssertEmptyStage() =>
        Assert.Equal("\n", ScreenText.Read(SceneObject.FindAny<AppGameUIStacker>()!.Object));

    /// <summary>Catches a ninja. His first tap came too early, before anybody was there.</summary>
    void CatchNinja()
    {
        player.AssertReads<ShinobiUI>("はやすぎ！");
        var before = Points();
        player.WaitFor(() => ScreenText.Read(SceneObject.FindAny<ShinobiUI>()?.Object).Contains("[Ninja]"), "a ninja");
        player.TapNamed("m_ProcessButton");
        player.AssertReads<ShinobiUI>("[NinjaCaught]", "秒");
        player.WaitFor(() => Points() == before + GameVerdict.Win.Points, "the points for him");
    }

    static Button[] Pressable(string[] names) =>
        [
            .. (SceneObject.FindAny<AppGameUIStacker>()?.Object.GetAllInChildren<Button>() ?? [])
                .Where(button => names.Contains(button.Object.Name) && button.IsUsable)
                .OrderBy(button => Array.IndexOf(names, button.Object.Name))
                // Saucers have changed places.
                .ThenBy(button => button.Object.GetInParents<UFOButton>(true)?.CurrentPositionIndex),
        ];

    static int Points() => UserManager.I.UserDataSet!.UserCommentLevelList!.Sum(level => level.Point);

    /// <summary>The score that he sees grow stands on the board in the end, and brings what the server gives for it.</summary>
    void PlayAlone(string name, int cost, string[] begin, GameHost host)
    {
        player.WaitFor(() => SceneObject.FindByName("UserPlay") is { Active: true }, name);
        player.AssertReads<AppGameUIStacker>(begin);
        if (name == "watch")
            MissTime();
        // Without steering, the rocket comes to the wall.
        if (name == "rocket")
        {
            player.WaitFor(
                () => SceneObject.FindAny<RocketPlayerUI>()?.PlayerState == RocketPlayerUI.State.Hit,
                "a crash"
            );
            player.Step(5);
            player.AssertHeard(SoundId.SE.RocketWallHitJingle);
        }
        var before = Points();
        var (score, shown, lost) = SoloGames.Play(player, name, Hand.All[0], errs: cost > 0);
        var words = name == "watch" ? WatchService.Write(score) : $"{score}";
        Assert.True(score != 0, $"{name}: the quick hand has nothing");
        Assert.StartsWith(words, shown);
        player.AssertReads<GetPointByRangeUI>("スコア", words);
        var points = host.Judge(1, $"{score}").Points;
        player.WaitFor(() => LitRow()?.EndsWith($"{points}pt") == true, $"the row of {points}pt alight");
        player.WaitFor(() => player.Sees("おわり"), $"the end of {name}");
        AssertEmptyStage();
        Assert.Equal(points, Points() - before);
        // Two may hit him at once.
        if (cost > 0)
            Assert.True(lost == cost || lost == 2 * cost, $"{name}: a mistake costs {lost}");
    }

    static string? LitRow() =>
        SceneObject
            .FindAll<GetPointByRangeNodeUI>()
            .Find(row => row.Object.Find("m_FlashImg")!.Get<Image>()!.Color.A > .9f)
            ?.Object.GetAllInChildren<Text>()[^1]
            .Value;

    /// <summary>Stops the watch once too early and once too late: he reads which, and by how much.</summary>
    void MissTime()
    {
        foreach (var (seconds, words) in ((float, string)[])[(1, "あと {0}秒！"), (3.2f, "{0}秒、こえた！")])
        {
            player.TapNamed("Start");
            player.Step((int)(60 * seconds));
            player.TapNamed("Stop");
            var stopped = float.Parse(SceneObject.FindByName("m_DigitsText")!.Get<Text>()!.Value);
            Assert.Equal(seconds, stopped, .2f);
            player.AssertReads<WatchUI>(string.Format(words, $"{MathF.Abs(3 - stopped):0.00}"));
            player.TapNamed("Reset");
        }
    }

    /// <summary>Shows a picture for which viewers wrote lines. He folds it away to see the show, and opens it again.</summary>
    void HearLines()
    {
        player.WaitFor(() => player.Sees("写真でひとこと") && SceneObject.FindAny<LetterUI>() is not null, "a picture");
        player.WaitFor(
            () =>
                SceneObject
                    .FindAny<LetterUI>()!
                    .Object.GetAllInChildren<Picture>()
                    .Exists(one => one.Texture is not null),
            "the picture itself"
        );
        player.TapNamed("m_closeButtonTheme");
        player.WaitFor(() => SizeOfScreen() < .01f, "the show alone");
        player.TapNamed("m_BackGameButton");
        player.WaitFor(() => SizeOfScreen() == 1, "the picture again");
        HearLetters();

        static float SizeOfScreen() => SceneObject.FindAny<LetterUI>()!.GameUIRoot.LocalScale.X;
    }

    /// <summary>Checks what he reads of a letter: its theme, its writer, all of its text, and what the writer gets.</summary>
    void HearLetters()
    {
        LetterServiceInfo? info = null;
        player.WaitFor(
            () => (info = Told<LetterServiceInfo>()) is { Status: LetterStatus.ThemePresentation },
            "a theme"
        );
        player.AssertReads<LetterUI>(info!.Theme);
        player.WaitFor(() => (info = Told<LetterServiceInfo>()) is { Status: LetterStatus.ShowLetter }, "a letter");
        player.AssertReads<LetterUI>(info!.User!, info.LetterMain.Replace("\n", "/"));
        player.WaitFor(() => (info = Told<LetterServiceInfo>()) is { Status: LetterStatus.ShowGift }, "the gift");
        player.AssertReads<LetterGiftUI>(
            $"letter-card{info!.SelectedGiftIndex + 1}",
            MasterDataManager.I.FindMyRoomObject((uint)info.SelectedGift)!.Name
        );
        player.Step(30);
    }

    static T? Told<T>()
        where T : TrackInfo => PellomaCommBase.I.GetTrackInfos().OfType<T>().FirstOrDefault();

    void WatchNight()
    {
        player.AssertReads<ZombieUI>("floor1", "/", "floor3");
        player.AssertScreen<ZombieUI>("game-zombie");
        player.WaitFor(() => SceneObject.FindAny<Gun3DUI>() is not null, "the counter on her toy");
        player.WaitFor(
            () => player.Sees("フロアクリア！") || player.Sees("つかまった"),
            "what came of the first floor"
        );
    }

    void WatchTraining()
    {
        player.AssertReads<ZombieIntrasquadUI>("00:59");
        player.AssertScreen<ZombieIntrasquadUI>("game-squad");
        player.WaitFor(() => player.Sees("もちこたえた！") || player.Sees("つかまった"), "the end of her training");
    }

    /// <summary>He has joined in enough to hear them.</summary>
    void HearSecrets()
    {
        player.WaitFor(() => Told<PchatServiceInfo>() is { Status: PchatStatus.Chat }, "the secrets");
        player.WaitFor(() => !TransitionManager.I.IsTransitioning, "an open gate");
        Assert.True(Player.IsIn<LiveScene>());
    }

    void PlayBingo()
    {
        player.WaitFor<BingoUI>();
        player.WaitFor(() => SceneObject.FindAll<BingoCardCellUI>().Any(), "the card");
        var card = Card();
        player.WaitFor<BingoMachineMixer>();
        Assert.InRange(SceneObject.FindAny<BingoMachineMixer>()!.Transform.Position.X, .5f, 1.2f);
        string[] lit = [];
        player.WaitFor(() => (lit = Card("Lot")).Length > 0, "a number of his card");
        Assert.Equal(card, Card());
        var drawn = Told<BingoServiceInfo>()!.LotteryLog;
        Assert.All(lit, numbers => Assert.Contains(drawn, lot => numbers.Split(' ').Contains($"{lot.Number}")));

        // A good card has places for two numbers.
        static string[] Card(string state = "") =>
            [
                .. SceneObject
                    .FindAll<BingoCardCellUI>()
                    .Where(cell => state == "" || cell.Object.GetInChildren<Animator>()!.Current().Is(state))
                    .Select(cell => string.Join(' ', cell.Object.GetAllInChildren<Text>().Select(text => text.Value))),
            ];
    }

    /// <summary>The next recording would begin by itself.</summary>
    void LeaveAtEnd()
    {
        player.AssertReads<UILiveArchiveResult>("つぎのアーカイブ", "配信日 2027年1月14日(木)");
        player.Tap("やめる");
        player.WaitFor(Player.IsIn<MyRoomScene>, "the home");
    }

    /// <summary>Out of his hole, three seconds in the cheese, and home; whoever is caught goes again. In the end he reads his place and what it brings.</summary>
    [Fact]
    public void A_thief_brings_cheese_home_and_the_server_counts_it()
    {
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
        // Where he turns round, it follows a moment later. A thief who digs beside the open hole needs none.
        Assert.True(arrows.Count(leads => leads) >= arrows.Count / 2, "the arrow leads elsewhere than home");
        // The server's clock doesn't know the frames, and would take his next piece for one brought too soon.
        player.Servers.Game.Clock.Now += TimeSpan.FromSeconds(5);
        // Else he goes on to the next piece.
        player.LetGo();
        // Where more cheese lies beside the hole, he has it soon, and another hole opens.
        player.WaitFor(() => !SceneObject.FindAll<KingdomHoleController>().Exists(IsOpen), "the end of the hole");
        // What the server doesn't count is taken back.
        player.Step(200);
        Assert.False(player.Sees("0<size=30>コ"));
        player.AssertHeard(SoundId.SE.LiveAddPoint);

        player.WaitFor(
            () =>
            {
                finger.Dare();
                // The thief may have been sent home already while the finger rests.
                return player.Sees("つかまった！") || player.Sees("だれで行く");
            },
            "his end in the light"
        );
        player.LetGo();
        player.WaitFor(() => player.Sees("だれで行く"), "another chance");
        player.WaitingFrame = 1f / 20;
        var isMore = player.Sees("2<size=30>コ");
        player.WaitFor(() => LitRow() == (isMore ? "20pt" : "10pt"), "the row of his cheese alight");
        Assert.Matches(
            @"スコア\n<size=40>\d+コ</size> \d+位",
            ScreenText.Read(SceneObject.FindAny<GetPointByRangeUI>()!.Object)
        );
        player.WaitFor(() => player.Sees("おわり"), "the end of the game");
        AssertEmptyStage();
        player.AssertNoErrors();
    }

    static bool IsOpen(KingdomHoleController hole) => hole.Contains(hole.Transform.Position);

    /// <summary>True when the arrow points to the only hole that is open; null while there is none, or when he stands at it.</summary>
    static bool? LeadsHome()
    {
        if (
            SceneObject.FindByName("m_ArrowObj")?.Transform is not { Object.Active: true } arrow
            || SceneObject.FindAll<KingdomHoleController>().Find(IsOpen) is not { } home
        )
            return null;
        var way = (home.Transform.Position - arrow.Position) with { Y = 0 };
        return way.Length() > 1 ? Vector3.Dot(arrow.Forward, way.Unit()) > .95f : null;
    }
}
