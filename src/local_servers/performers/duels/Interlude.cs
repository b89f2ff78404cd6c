using Brevant.Net;

namespace LocalServers.Performers;

/// The place of a duel in its evening: the other acts make room for it, and as many as still fit follow. The farewell waits for its end.
sealed class Interlude
{
    /// Milliseconds that a game may take at most.
    const int Most = 900_000;

    /// When so much is left and she still plays, so much is added.
    const int ShortRest = 20_000,
        Encore = 30_000;

    readonly Playbill playbill;
    readonly Duel duel;
    readonly int evening;
    readonly Act[] skipped;
    readonly Act farewell;
    readonly Improvisation stage;
    readonly List<Remark> said = [];
    readonly List<string> players = [];
    int length;

    /// Takes the place of acts from `begin` on, where one begins. The last one of the evening always stays.
    public Interlude(Playbill playbill, Duel duel, int begin)
    {
        this.playbill = playbill;
        this.duel = duel;
        Begin = begin;
        evening = playbill.EndTick;
        var rest = playbill.Acts().Where(act => act.Tick >= begin).Select(act => act.Act).ToArray();
        skipped = rest[..^1];
        farewell = rest[^1];
        stage = new Improvisation($"Duel{duel.Game}", duel.Title, [duel.PellomaId], Most, duel.Speak, duel.HasScreen);
        length = Math.Min(Most, evening - farewell.Length - begin);
        Show();
    }

    public int Begin { get; }

    /// What she has said, in its order.
    public IReadOnlyList<Remark> Said => said;

    /// The names of those who have left the audience for it.
    public IReadOnlyList<string> Players => players;

    /// Lets her say this at that time of the game, for that moment of it.
    public Line Say(string words, int now, string moment = "")
    {
        said.Add(new Remark(now, words, moment));
        stage.Go(moment, now);
        var line = stage.Say(duel.PellomaId, words, now);
        Show();
        return line;
    }

    /// Takes a member of the audience into the game.
    public void Join(string name)
    {
        players.Add(name);
        stage.Join(name);
        Show();
    }

    /// She still plays at that time of the game. True when the evening would be over, and waits.
    public bool Last(int now)
    {
        if (length - now >= ShortRest || length == Most)
            return false;
        length = Math.Min(Most, length + Encore);
        Show();
        return true;
    }

    /// Begins the next act then.
    public void GoOn(int end)
    {
        length = Math.Min(Most, Math.Max(length, end - Begin));
        Show();
        var left = evening - farewell.Length - end;
        List<Act> rest = [];
        foreach (var acts in skipped.GroupBy(act => act.Bond ?? act))
        {
            var needed = acts.Sum(act => act.Length);
            if (needed > left)
                continue;
            left -= needed;
            rest.AddRange(acts);
        }
        playbill.GoOn(end, [.. rest, farewell]);
    }

    void Show() =>
        playbill.GoOn(
            Begin,
            [stage.Act with { Length = length, IsDuel = duel.Type != LiveGameType.VoiceChatStart }, farewell]
        );
}

/// Words at their time, with what they are said for.
sealed record Remark(int Now, string Words, string Moment = "");
