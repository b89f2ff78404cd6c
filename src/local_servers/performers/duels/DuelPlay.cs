using Brevant.Net;
using LocalServers.Partner;

namespace LocalServers.Performers;

/// A duel that takes place: the performer's device is started, and what happens on it becomes part of the live. The evening goes on when it is over.
sealed class DuelPlay : IDisposable
{
    /// Milliseconds: that the device needs until the game begins, and that a game may take.
    const int Lead = 6000,
        Least = 180_000,
        Most = 480_000;

    /// From the last move to the next act.
    const int Applause = 3000;

    readonly Broadcast live;
    readonly Duel duel;
    readonly PartnerDesk desk;
    readonly int begin,
        evening;
    readonly Act[] skipped;
    readonly Act farewell;
    readonly Improvisation stage;
    readonly PartnerProcess partner;
    readonly List<string> called = [];
    readonly Lock gate = new();
    bool isOver;

    DuelPlay(Broadcast live, Duel duel, PartnerDesk desk, int begin, Act[] rest)
    {
        (this.live, this.duel, this.desk, this.begin) = (live, duel, desk, begin);
        evening = live.Playbill.EndTick;
        (skipped, farewell) = (rest[..^1], rest[^1]);
        stage = new Improvisation(
            $"Duel{duel.Game}",
            duel.Title,
            [duel.PellomaId],
            Math.Min(Most, evening - farewell.Length - begin),
            duel.Speak
        );
        Show();
        partner = new PartnerProcess(desk.Order(live, duel, begin), Hear);
        partner.Ended += Finish;
    }

    /// None when there is no time left for a game.
    public static DuelPlay? Begin(Broadcast live, PartnerDesk desk)
    {
        var acts = live.Playbill.Acts().ToArray();
        var next = Array.FindIndex(acts, act => act.Tick >= live.Tick + Lead);
        if (next < 0 || live.Playbill.Duel is not { } duel)
            return null;
        var rest = acts[next..].Select(act => act.Act).ToArray();
        return rest.Length > 1 && rest[..^1].Sum(act => act.Length) >= Least
            ? new DuelPlay(live, duel, desk, acts[next].Tick, rest)
            : null;
    }

    /// A viewer answers her call, or doesn't. That it rings is no answer.
    public void Answer(string userId, VoiceChatCallState state)
    {
        if (userId == called.LastOrDefault() && state != VoiceChatCallState.Arrive)
            partner.Send(
                state is VoiceChatCallState.Answer or VoiceChatCallState.AnswerSilent ? "answered" : "refused"
            );
    }

    public void Dispose()
    {
        partner.Ended -= Finish;
        partner.Dispose();
    }

    void Show() => live.Playbill.GoOn(begin, [stage.Act, farewell]);

    void Hear(string kind, string text)
    {
        lock (gate)
            switch (kind)
            {
                case PartnerNews.Record:
                    live.Real.Add(Convert.FromBase64String(text));
                    break;
                case PartnerNews.Say:
                    partner.Send($"{PartnerOrder.Speak} {duel.Speak(text)}");
                    stage.Say(duel.PellomaId, text, (int)live.Tick - begin);
                    Show();
                    break;
                case PartnerNews.Tell when text == "who":
                    Call();
                    break;
                case PartnerNews.Tell when text.Split(' ') is ["who", var place]:
                    Call(int.Parse(place));
                    break;
                case PartnerNews.Tell:
                    live.Tell(text);
                    break;
            }
    }

    /// Nobody is asked twice. When all have been, somebody of the town plays.
    /// Where several play, each place is asked for by its number.
    void Call(int? place = null)
    {
        static string Describe(User user) =>
            $"{(user.ProfileImageUrl is { Length: > 0 } icon ? icon : "-")} {user.Name}";
        if (live.Viewers.Callable().FirstOrDefault(user => !called.Contains(user.Id)) is not { } next)
        {
            partner.Send(
                place is { } number && desk.Neighbour(live, number) is var other
                    ? $"local {other.Id} {Describe(other)}"
                    : $"neighbour {Describe(desk.Neighbour(live))}"
            );
            return;
        }
        called.Add(next.Id);
        partner.Send($"{PartnerOrder.Admit} {desk.PeerOf(live, next.Id)}");
        partner.Send($"viewer {next.Id} {Describe(next)}");
    }

    /// As much of the evening as still fits. A device that broke down leaves the same way.
    void Finish()
    {
        lock (gate)
        {
            if (isOver)
                return;
            isOver = true;
            live.Real.Clear(live.Tick);
            var end = (int)Math.Max(live.Tick, begin) + Applause;
            if (partner.HasFailed)
                end = Math.Max(end, begin + stage.Say(duel.PellomaId, duel.Lost, end - Applause - begin).Until);
            var left = evening - farewell.Length - end;
            var rest = skipped.Where(act => (left -= act.Length) >= 0 || (left += act.Length) < 0).ToList();
            Show();
            live.Playbill.GoOn(end, [.. rest, farewell]);
        }
    }
}
