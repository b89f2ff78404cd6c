using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>The place of a duel in its evening: the other acts make room for it, and as many as still fit follow. The farewell waits for its end.</summary>
sealed class Interlude
{
    /// <summary>Milliseconds that a game may take at most.</summary>
    const int Most = 900_000;

    /// <summary>When fewer milliseconds than the first number are left and she still plays, the second number is added.</summary>
    const int ShortRest = 20_000,
        Encore = 30_000;

    /// <summary>Milliseconds before it from which on viewers may ask to be phoned.</summary>
    public const int OfferTime = 15_000;

    /// <summary>Milliseconds before it at which the question goes, so that it doesn't lie over the game's name.</summary>
    const int OfferEnd = 1500;

    readonly Playbill playbill;
    readonly Duel duel;
    readonly int evening;
    readonly Act[] skipped;
    readonly Act farewell;
    readonly Improvisation stage;
    readonly List<Remark> said = [];
    readonly List<string> players = [];
    int length;

    /// <summary>Takes the place of acts from `begin` on, where one begins. The last one of the evening always stays.</summary>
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

    /// <summary>What she has said, in its order.</summary>
    public IReadOnlyList<Remark> Said => said;

    /// <summary>The names of those who have left the audience for it.</summary>
    public IReadOnlyList<string> Players => players;

    /// <summary>Lets her say this at that time of the game, for that moment of it.</summary>
    public Line Say(string words, int now, string moment = "")
    {
        said.Add(new Remark(now, words, moment));
        stage.Go(moment, now);
        var line = stage.Say(duel.PellomaId, words, now);
        Show();
        return line;
    }

    /// <summary>Takes a member of the audience into the game.</summary>
    public void Join(string name)
    {
        players.Add(name);
        stage.Join(name);
        Show();
    }

    /// <summary>Called while she still plays. When the duel's time is nearly up it is prolonged, and the result is true.</summary>
    public bool Last(int now)
    {
        if (length - now >= ShortRest || length == Most)
            return false;
        length = Math.Min(Most, length + Encore);
        Show();
        return true;
    }

    /// <summary>Ends the duel at that tick. The acts that still fit into the evening follow.</summary>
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
            [
                stage.Act with
                {
                    Length = length,
                    IsDuel = duel.Type != LiveGameType.VoiceChatStart,
                    Cues = _ => [Offer(-OfferTime, CallOfferState.Offering), Offer(-OfferEnd, CallOfferState.After)],
                },
                farewell,
            ]
        );

    static Cue Offer(int at, CallOfferState state) =>
        new(at, () => new CallOfferTrackInfo { TrackID = TrackIds.CallOffer, Status = state });
}

/// <summary>Words at their time, with what they are said for.</summary>
sealed record Remark(int Now, string Words, string Moment = "");
