using Brevant.Live;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Bingo. The performer draws numbers from a machine; each viewer has a card of his own, a better one for more points.</summary>
sealed class BingoHost(GamePlan plan) : GameHost(plan)
{
    public const int Highest = 30,
        Draws = 15;
    const int Cells = BingoCardCreator.MaxCellCount,
        LotBars = 1,
        NumberBars = 2;

    /// <summary>Bars until the game's name has gone, and everybody has seen his card.</summary>
    const int CardBars = 3;

    /// <summary>Milliseconds before the end of a draw at which the number's cell is marked for whoever hasn't tapped it.</summary>
    const int ResultBefore = 700;

    /// <summary>Milliseconds before a number is said at which its ball falls out of the drum.</summary>
    const int BallBefore = 700;

    /// <summary>By the rank of a card: the points in the live that bring it, and how many cells have a second number.</summary>
    static readonly (int Points, int Extra)[] Ranks = [(0, 0), (100, 1), (300, 2), (600, 4), (1200, 6)];

    /// <summary>Points for each card from the second on.</summary>
    public static IEnumerable<int> PointsForCards => Ranks.Skip(1).Select(rank => rank.Points);

    public override LiveGameType Type => LiveGameType.Bingo;
    public override string Title => "ビンゴ大会";

    public override IReadOnlyList<object> RoundSettings =>
        [
            new LiveGameBingoRoundSetting
            {
                RoundSettingId = 1,
                RequiredPointForCardRank = [.. Ranks.Select(rank => rank.Points)],
                MinDrawCount = Draws,
                MaxNumber = Highest,
            },
        ];

    /// <summary>The thing that she holds up when this number is drawn.</summary>
    public static string BallOf(int number) => $"BingoBall/{number}";

    byte[] Numbers()
    {
        byte[] numbers = [.. Enumerable.Range(1, Highest).Select(number => (byte)number)];
        Plan.Lot(0).Shuffle(numbers);
        return numbers[..Draws];
    }

    public LiveGameUserBingoCard Deal(int points, Random lot)
    {
        var rank = Array.FindLastIndex(Ranks, rank => rank.Points <= points);
        int[] numbers = [.. Enumerable.Range(1, Highest)],
            cells = [.. Enumerable.Range(0, Cells)];
        lot.Shuffle(numbers);
        lot.Shuffle(cells);
        var card = new int[2 * Cells];
        numbers.AsSpan(0, Cells).CopyTo(card);
        // The free cell is one of the four in the middle.
        var free = new[] { 5, 6, 9, 10 }[lot.Next(4)];
        card[free] = 0;
        int[] extra = [.. cells.Where(cell => cell != free).Take(Ranks[rank].Extra).Order()];
        for (var i = 0; i < extra.Length; i++)
            card[Cells + extra[i]] = numbers[Cells + i];
        return new LiveGameUserBingoCard
        {
            LiveId = Plan.LiveId,
            Rank = (BingoCardRank)(rank + 1),
            Numbers = card,
            ExtraHoles = extra,
            Status = UserBingoCardStatus.None,
        };
    }

    public bool IsBingo(LiveGameUserBingoCard card, int draws) =>
        BingoCardCreator
            .Create(Array.ConvertAll(card.Numbers, number => (byte)number), card.ExtraHoles)
            .IsBingo(Log(draws));

    protected override void Write(GameScript script)
    {
        void Tell(BingoStatus status, int draws, int after = 0) =>
            script.Tell(() => new BingoServiceInfo { Status = status, LotteryLog = Log(draws) }, after);

        script.Place("BingoMixer", new Vector3(.8f, 0, -.7f), AppearanceType.BingoMachine);
        Tell(BingoStatus.Rule, 0);
        script.PlayAll(CardBars, "wide", "wave");
        script.Say("Invite", "wide");
        script.Say("Rule", "wide");
        script.Mood("GameStart");
        script.Hold(
            0,
            "BingoSwitch",
            0,
            Draws * (LotBars + NumberBars) * ShowTable.TalkBar,
            AppearanceType.BingoSwitch,
            GrabHandType.Left
        );
        foreach (var (i, number) in Numbers().Index())
        {
            Tell(BingoStatus.Lotting, i);
            var rolling = LotBars * ShowTable.TalkBar - BallBefore;
            script.Sound(SoundId.SE.BingoMachineRolling, rolling);
            script.Sound(SoundId.SE.BingoBallGetout, BallBefore, after: rolling);
            script.Play(LotBars, "wide", 0, "draw");
            Tell(BingoStatus.LotNumber, i + 1);
            Tell(BingoStatus.LotResult, i + 1, NumberBars * ShowTable.TalkBar - ResultBefore);
            script.Hold(0, BallOf(number), 0, NumberBars * ShowTable.TalkBar, AppearanceType.BingoBall);
            script.Say(new GameLine("hand", $"{number}番！"), "wide", NumberBars);
            if (i == Draws / 2)
                script.Mood("GameWin GameLose");
        }
        script.Say("Bye", "wide");
        Tell(BingoStatus.End, Draws);
        script.PlayAll(2, "wide", "applaud");
    }

    BingoLotResult[] Log(int draws) =>
        [
            .. Numbers()
                .Take(draws)
                .Select((number, i) => new BingoLotResult { Sequence = (byte)(i + 1), Number = number }),
        ];
}
