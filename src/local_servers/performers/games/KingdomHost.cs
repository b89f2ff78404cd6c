using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Game;

namespace LocalServers.Performers;

/// <summary>Thieves steal cheese while the performer shines at them. Her lamp goes where most of them were seen, hesitates, and is fooled.</summary>
sealed class KingdomHost(GamePlan plan) : GameHost(plan)
{
    const int Breadth = 8,
        Columns = 4,
        ReportSeconds = 3,
        LampInterval = 100,
        ListInterval = 1000,
        MostListed = 10,
        PlayBars = 50;

    /// <summary>How long she looks at one place; in a part of that time she walks the light there.</summary>
    const int LookTime = 4000;
    const float Hesitation = .3f,
        Walk = .4f,
        Search = .35f;

    /// <summary>When the thieves may go out, in the game's time.</summary>
    int start;

    public const int PointsForCheese = 5,
        PriceOfSecond = 100;

    /// <summary>The scores from which each row of the board begins.</summary>
    static readonly (int From, int Points)[] Rows = [(0, 10), (2, 20), (4, 40), (7, 60), (10, 80), (14, 100)];

    public override LiveGameType Type => LiveGameType.Kingdom;
    public override string Title => "チーズどろぼう";
    public override string Scene => "Live/Scenes/CheeseBattle_01";

    /// <summary>The first thief is free; the second carries two, and survives a look.</summary>
    public static LiveGameKingdomShopSetting[] Characters =>
        [
            new()
            {
                ShopSettingId = 1,
                Name = "はじめてどろぼう",
                PaymentType = ShopPaymentType.Coin,
            },
            new()
            {
                ShopSettingId = 2,
                Name = "ヘルメットどろぼう",
                PaymentType = ShopPaymentType.Coin,
                InitialPrice = PriceOfSecond,
            },
        ];

    public static LiveGameScoreBoard[] Boards =>
        [
            .. Rows.Select(
                (row, i) =>
                    new LiveGameScoreBoard
                    {
                        Title = i == Rows.Length - 1 ? $"{row.From}コ以上" : $"{row.From}〜{Rows[i + 1].From - 1}コ",
                        Point = row.Points,
                        FromScore = row.From,
                        ToScore = i == Rows.Length - 1 ? int.MaxValue : Rows[i + 1].From - 1,
                    }
            ),
        ];

    public override int? TakesBandAt => start;

    protected override void Write(GameScript script)
    {
        void Tell(KingdomStatus status) => script.Tell(begin => Info(status, begin));
        script.ShowComic("CheeseThieves", 6, begin => Info(KingdomStatus.Prepared, begin));
        Tell(KingdomStatus.Rule);
        script.Invite();
        script.Say("Rule");
        start = script.Time;
        Tell(KingdomStatus.InGame);
        script.Mood("GameStart");
        script.Record(PlayList);
        script.Move("KingdomLamp", PlayBars * ShowTable.TalkBar, PlayLamp);
        script.Wait(PlayBars, "Search");
        script.Mood("GameWin GameLose");
        Tell(KingdomStatus.WaitRanking);
        // The word that all is over would cover hers.
        script.Wait(1, "After");
        script.Say("After", "wide");
        Tell(KingdomStatus.Result);
        script.Wait(4, "After");
        Tell(KingdomStatus.End);
        script.PlayAll(2, "wide", "applaud");
    }

    KingdomServiceInfo Info(KingdomStatus status, int begin) =>
        new()
        {
            Status = status,
            RoundSettingID = 1,
            SetupInfo = new KingdomSetupInfo
            {
                AreaBreadth = Breadth,
                AreaNum = Columns * Columns,
                UserActionInterval = ReportSeconds,
                IngameTime = PlayBars * ShowTable.TalkBar,
                IngameStartTick = begin + start,
            },
        };

    /// <summary>The number of the performer's present look, from 1. Reports of the viewers count for the next one.</summary>
    public int LookAt(int time) => Math.Max(0, time - start) / LookTime + 1;

    void PlayLamp(WrittenTrack track, long tick, int time)
    {
        if (tick % LampInterval != 0)
            return;
        var look = LookAt(time);
        var share = (time - start) % LookTime / (float)LookTime;
        var way = float.Clamp((share - Hesitation) / Walk, 0, 1);
        var place = Vector2.Lerp(PlaceOf(look - 1), PlaceOf(look), way * way * (3 - 2 * way));
        var (sin, cos) = MathF.SinCos(time / 400f);
        track.Record(StageThing.Standing(new Vector3(place.X + sin * Search, 0, place.Y + cos * Search)), tick);
    }

    /// <summary>The lamp goes where most viewers were seen during the look before, else anywhere.</summary>
    Vector2 PlaceOf(int look)
    {
        var seen = Plan.Votes(look - 1);
        var area =
            seen.Count > 0
                ? seen.MaxBy(area => (area.Value, -area.Key)).Key - 1
                : Plan.Lot(look).Next(Columns * Columns);
        const float Cell = (float)Breadth / Columns;
        return new Vector2((area / Columns + .5f) * Cell - Breadth / 2f, Breadth / 2f - (area % Columns + .5f) * Cell);
    }

    void PlayList(WrittenTrack track, long tick, int time)
    {
        if (tick % ListInterval != 0)
            return;
        var all = ListAt(time);
        track.Record(new KingdomUserList { UserList = [.. all.Take(MostListed)], UserNum = (ushort)all.Length }, tick);
    }

    /// <summary>The neighbours and the real players, the best first.</summary>
    KingdomUserData[] ListAt(int time)
    {
        var seconds = Math.Clamp(time - start, 0, PlayBars * ShowTable.TalkBar) / 1000;
        var lot = Plan.Lot(0);
        return
        [
            .. Plan
                .Texts.Table("neighbours")
                .Rows.Select(
                    (row, i) =>
                        new KingdomUserData
                        {
                            UserName = row["Name"],
                            UserIconURL = Neighbour.IconPath(i),
                            Point = (byte)(seconds / lot.Next(11, 60)),
                        }
                )
                .Concat(Plan.Guests().Scores)
                .OrderByDescending(user => user.Point),
        ];
    }

    /// <summary>The place of somebody with so much cheese among all, at the end.</summary>
    public int RankOf(int cheese) => 1 + ListAt(int.MaxValue / 2).Count(user => user.Point > cheese);
}
