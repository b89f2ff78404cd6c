using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Something short between the acts, in which nobody can win: the live tells one thing after another, and somebody says what fits to each.</summary>
sealed class Intermezzo(
    GamePlan plan,
    LiveGameType type,
    string title,
    params (string Occasion, Func<GameServiceTrackInfo> Info)[] steps
) : GameHost(plan)
{
    public const int PointsForSecret = 100;
    const int SecretColors = 2;

    /// <summary>An occasion on which nobody says anything, for so many bars.</summary>
    const string Silence = "";
    const int SilentBars = 2;

    /// <summary>Milliseconds for which a gate covers the stage before it has other colours.</summary>
    const int Covered = 1500;

    public override LiveGameType Type => type;
    public override string Title => title;
    public override bool IsSecret => type == LiveGameType.PrivateLive;

    /// <summary>What is to be won in a live in which there is bingo: more points bring a better card.</summary>
    public static Intermezzo Rules(GamePlan plan)
    {
        LpgTitleServiceInfo Info(LpgTitleStatus status, int step = 0, MessageId.LiveData text = default) =>
            new()
            {
                Status = status,
                RuleType = (int)LiveRuleType.Bingo,
                DescriptionStep = step,
                MessageID = (int)text,
                DescriptionParams = [.. BingoHost.PointsForCards.Select(points => $"{points}")],
            };
        LpgTitleServiceInfo Cover()
        {
            var info = Info(LpgTitleStatus.Prepared);
            info.PreparedEffects = [new PreparedEffectInfo { EffectType = PreparedEffectType.Transition }];
            return info;
        }

        return new Intermezzo(
            plan,
            LiveGameType.Title,
            "きょうのごほうび",
            (Silence, Cover),
            ("Begin", () => Info(LpgTitleStatus.Title)),
            ("Points", () => Info(LpgTitleStatus.Description, 1, MessageId.LiveData.LpgTitleMainInformation)),
            ("Cards", () => Info(LpgTitleStatus.Description, 2)),
            ("Bye", () => Info(LpgTitleStatus.End))
        );
    }

    /// <summary>The number of the evening, on a card.</summary>
    public static Intermezzo Card(GamePlan plan) =>
        new(plan, LiveGameType.Title, "本日のライブ", ("Begin", () => new TitleServiceInfo
                {
                    Status = TitleStatus.Prepared,
                    RoundInfo = new TitleRoundInfo { ThumbnailID = plan.LiveId % 1000 },
                }));

    /// <summary>An alarm: something comes.</summary>
    public static Intermezzo Alarm(GamePlan plan) =>
        new(
            plan,
            LiveGameType.Transition,
            "きんきゅう",
            ("Alarm", () =>
                new TransitionServiceInfo
                {
                    Status = TransitionStatus.Prepared,
                    EffectType = TransitionEffectType.Emergency,
                }
            )
        );

    /// <summary>The stage takes other colours: "stage*3" those with the number 3.</summary>
    public static Intermezzo Stage(GamePlan plan)
    {
        StageMoveServiceInfo Info(StageMoveStatus status) => new() { Status = status, ColorAssetID = plan.Rounds };
        return new Intermezzo(
            plan,
            LiveGameType.StageMove,
            "もようがえ",
            ("Prepare", () => Info(StageMoveStatus.Prepared)),
            ("Arrive", () => Info(StageMoveStatus.End))
        );
    }

    /// <summary>A talk for those with enough points, the last thing in a live.</summary>
    public static Intermezzo Secret(GamePlan plan)
    {
        PchatServiceInfo Info(PchatStatus status) => new() { Status = status, ColorAssetID = SecretColors };
        return new Intermezzo(
            plan,
            LiveGameType.PrivateLive,
            "ないしょ話",
            ("Begin", () => Info(PchatStatus.Prepared)),
            ("First", () => Info(PchatStatus.Chat)),
            ("Second", () => Info(PchatStatus.Chat)),
            ("Bye", () => Info(PchatStatus.Chat))
        );
    }

    protected override void Write(GameScript script)
    {
        foreach (var (occasion, info) in steps)
        {
            script.Tell(info);
            if (info() is StageMoveServiceInfo { Status: StageMoveStatus.End } stage)
            {
                script.Color(stage.ColorAssetID);
                script.Cover(Covered);
            }
            if (occasion == Silence)
                script.PlayAll(SilentBars, "wide", "wait");
            else
                script.Say(occasion, leastBars: 2);
        }
    }
}
