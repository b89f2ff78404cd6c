using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>Which game is played in a live, how often, and by whom.</summary>
sealed record GamePlan(int LiveId, int SettingId, int Rounds, int[] Cast, GameTexts Texts)
{
    /// <summary>How often the players have chosen each answer of a round, counted from 1.</summary>
    public Func<int, IReadOnlyDictionary<int, int>> Votes { get; init; } = _ => new Dictionary<int, int>();

    /// <summary>All stages by their numbers.</summary>
    public IReadOnlyDictionary<int, Venue> Venues { get; init; } = new Dictionary<int, Venue>();

    /// <summary>What viewers have done. It is read in the moment in which it is shown.</summary>
    public Func<Guestbook> Guests { get; init; } = () => new Guestbook();

    /// <summary>A random generator that gives the same numbers for the same round, so that the show and its judge agree.</summary>
    public Random Lot(int round) => new(LiveId * 7919 + SettingId * 1009 + round);
}

/// <summary>A game that the performers play with all viewers of a live. It has no clock: what happens when, and how an answer is judged, follows from the live and the round.</summary>
abstract class GameHost(GamePlan plan)
{
    protected GamePlan Plan => plan;
    protected int[] Cast => plan.Cast;
    public int SettingId => plan.SettingId;
    public abstract LiveGameType Type { get; }

    /// <summary>The name of the game's chapter in the archive.</summary>
    public abstract string Title { get; }

    /// <summary>A scene that has to be there beside the stage, hidden until the game needs it; "" for none.</summary>
    public virtual string Scene => "";

    /// <summary>Milliseconds into the game from which its own display takes the place of the band that tells what is on.</summary>
    public virtual int? TakesBandAt => null;

    /// <summary>The settings of each round, for clients that prepare themselves.</summary>
    public virtual IReadOnlyList<object> RoundSettings => [];
    public virtual IReadOnlyList<object> ExtraRoundSettings => [];
    public virtual object? ExtraSetting => null;

    /// <summary>What an answer is worth, as the client sends it.</summary>
    public virtual GameVerdict Judge(int round, string answer) => new(LiveGameResultStatus.None, 0);

    /// <summary>Milliseconds after its beginning from which all its rounds count as won, whatever a viewer has answered.</summary>
    public int? FullMarksAt { get; private set; }

    protected void GiveFullMarks(GameScript script)
    {
        FullMarksAt = script.Time;
        script.Add(new Cue(script.Time, () => new LiveTrackInfo
                {
                    TrackID = TrackIds.Live,
                    Status = LiveStatus.Play,
                    // The number has to grow with each game that does this.
                    ForceReplacePerfectScoreCount = SettingId,
                }));
        script.Say("FullMarks", "wide");
    }

    /// <summary>Only viewers whom the servers let in see the game.</summary>
    public virtual bool IsSecret => false;

    /// <summary>Whether the viewers' screens show these words: then no balloon does.</summary>
    public virtual bool Shows(string words) => false;

    /// <summary>The live's tick at which the game was over before its time, if that was before `until`: then `Aftermath` follows.</summary>
    public virtual int? FellAt(int begin, long until) => null;

    /// <summary>What performers say when the game was over before its time.</summary>
    public Act? Aftermath { get; private set; }

    /// <summary>The occasion of those words in `game_talk.csv`; null where a game always goes to its end.</summary>
    protected virtual string? Fall => null;

    protected abstract void Write(GameScript script);

    /// <summary>The number under which the guestbook keeps the votes of a round; the votes of the performers themselves have small ones.</summary>
    public static int QuestionOf(int settingId, int round) => 1_000_000 + settingId * 1000 + round;

    protected IEnumerable<int> Rounds => Enumerable.Range(1, plan.Rounds);

    public Act Perform(Func<string, string> read)
    {
        var script = new GameScript(plan, Type);
        Write(script);
        if (Fall is { } occasion)
            Aftermath = new GameScript(plan, Type).Remark(occasion, read);
        return script.Perform(this, read);
    }
}

/// <param name="Boards">What each range of scores is worth, in games with a score.</param>
readonly record struct GameVerdict(LiveGameResultStatus Status, int Points, LiveGameScoreBoard[]? Boards = null)
{
    public static readonly GameVerdict None = new(LiveGameResultStatus.None, 0),
        Win = new(LiveGameResultStatus.Win, 100),
        Draw = new(LiveGameResultStatus.Draw, 40),
        Lose = new(LiveGameResultStatus.Lose, 10);
}
