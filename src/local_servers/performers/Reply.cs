using System.Text.RegularExpressions;

namespace LocalServers.Performers;

/// <summary>
/// Between two acts somebody on the stage answers the house: by name, and to what was really given or written a moment ago. Whoever watches goes before the people of the town.
/// What is said stands in `game_talk.csv`, first the call (`Reply.Gift`), then the answer (`Reply.ToGift`).
/// </summary>
sealed class Reply
{
    /// <summary>The act's name in `lives.csv`.</summary>
    public const string Name = "reply";

    const int Bars = 6,
        ShortCall = 22,
        LongestQuote = 16;

    /// <summary>Kinds of things that can be answered, the most important last.</summary>
    static readonly string[] Worth =
    [
        Favour.Claps,
        Favour.Again,
        Favour.Come,
        Favour.Comment,
        Favour.Costume,
        Favour.Gift,
        Favour.Bouquet,
    ];

    /// <summary>What a comment may be about; the first that fits counts.</summary>
    static readonly (string Topic, Regex Words)[] Topics =
    [
        ("Question", new("[？?]")),
        ("Tired", new("つかれ|疲|ねむ|眠|しごと|仕事|宿題|テスト|つらい")),
        ("Cheer", new("がんば|頑張|応援|おうえん|ファイト|せーの")),
        ("Laugh", new("笑|わら|わっは|ww|ｗ|おもしろ|面白|うける")),
        (
            "Praise",
            new("かわいい|可愛|すき|好き|きれい|綺麗|すてき|素敵|かっこ|最高|さいこう|すご|天才|いいね|にあ|似合")
        ),
        ("Hello", new("こんにち|こんばん|おはよ|はじめまして|初めて|やっほ|どうも|ただいま|来たよ|きたよ")),
        ("Song", new("歌|うた|曲|声|おど|踊|ダンス")),
    ];

    readonly GamePlan plan;
    readonly Func<string, string> read;
    readonly Reply? last;
    readonly Random lot;
    readonly int[] cast;
    int begin;
    Favour? answered;

    /// <param name="last">The one before it in the same evening: who was answered there waits now.</param>
    public Reply(GamePlan plan, Func<string, string> read, Reply? last)
    {
        this.plan = plan;
        this.read = read;
        this.last = last;
        lot = plan.Lot(0);
        cast = plan.Cast[..ShowTable.MarksFor(plan.Cast.Length).Length];
        var silence = new GameLine("listen");
        Act = (Perform(silence, silence) with { Cues = BeginAt }).Later(Write);
    }

    public Act Act { get; }

    IEnumerable<Cue> BeginAt(int tick)
    {
        begin = tick;
        return [];
    }

    Act Write()
    {
        answered = Choose();
        var call = Line(answered.Kind);
        var topic = answered.Kind switch
        {
            Favour.Comment => Topics.FirstOrDefault(topic => topic.Words.IsMatch(answered.What)).Topic,
            Favour.Again => Favour.Come,
            _ => null,
        };
        var answer = Line($"To{topic ?? answered.Kind}");
        return Perform(call with { Text = Fill(call.Text, answered) }, answer);

        GameLine Line(string occasion) => plan.Texts.Choose(nameof(Reply), occasion, cast[0], lot);
    }

    Favour Choose()
    {
        var guests = plan.Guests();
        return guests
            .FavoursBetween(last?.begin ?? long.MinValue, begin)
            .Reverse()
            .OrderByDescending(favour => guests.IsWatching(favour.UserId))
            .ThenBy(favour => favour.UserId == last?.answered?.UserId)
            .ThenByDescending(favour => Array.IndexOf(Worth, favour.Kind))
            .FirstOrDefault()
            ?? new Favour(Favour.Come, "", "みんな", "");
    }

    string Fill(string text, Favour favour) => Blanks.Fill(text, blank => blank switch
            {
                "name" => favour.Name,
                "count" or "costume" => favour.What,
                "words" => favour.What.Length > LongestQuote ? favour.What[..LongestQuote] + "……" : favour.What,
                "gift" => plan.Texts.Table("gifts").Rows.FirstOrDefault(gift => gift["Id"] == favour.What)?["Name"]
                    ?? "おくりもの",
                _ => null,
            });

    /// <summary>The hall claps, she looks who it was, she answers.</summary>
    Act Perform(GameLine call, GameLine answer)
    {
        string[] Row(int bar, string camera, string part) =>
            [$"talk {bar}", camera, "warm", part, .. cast.Skip(1).Select(_ => "look 1")];
        return new ShowTable(
            "",
            [
                ["marks", "", "", .. ShowTable.MarksFor(cast.Length)],
                Row(1, "wide", "wave"),
                Row(2, "near 1", call.Part),
                Row(call.Text.Length <= ShortCall ? 4 : 5, "near 1", answer.Part),
            ]
        ).Talk("", cast, Bars * ShowTable.TalkBar, read);
    }
}
