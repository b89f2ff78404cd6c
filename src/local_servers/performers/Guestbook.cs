using System.Text.Json;
using System.Text.Json.Serialization;
using Brevant.Live.Service;
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace LocalServers.Performers;

/// <summary>What viewers do in one live, with its moments, so that all others see it too, also later. Any thread may write.</summary>
public sealed class Guestbook
{
    const int RememberedComments = 30;

    /// <summary>How many lives' files are kept: more than anybody can still watch.</summary>
    const int Kept = 100;

    static readonly JsonSerializerOptions WithFields = new() { IncludeFields = true };

    readonly Lock gate = new();
    readonly List<Entry> entries = [];
    readonly List<Letter> letters = [];

    sealed record Entry(
        long Tick,
        ChatData? Comment = null,
        GiftNoticeData? Gift = null,
        int Claps = 0,
        Fan? Fan = null,
        float Width = 1,
        bool IsCentre = false,
        bool FillsStage = false,
        Favour? Favour = null,
        GameResult? Result = null,
        Answer? Answer = null,
        Booty? Booty = null
    )
    {
        [JsonIgnore]
        public string? Viewer =>
            Favour?.UserId ?? Fan?.UserId ?? Result?.Viewer.UserId ?? Answer?.Viewer ?? Booty?.Viewer;
    }

    /// <summary>What a viewer has reached in a round of a game.</summary>
    sealed record GameResult(int SettingId, int Round, Fan Viewer);

    /// <summary>What a viewer has chosen when all were asked.</summary>
    sealed record Answer(string Viewer, int Question, IReadOnlyList<Dorne.PacketVoteSelection.Result> Chosen);

    /// <summary>What a viewer has brought home so far as a thief.</summary>
    sealed record Booty(string Viewer, KingdomUserData Score);

    string? file;
    Func<string, bool> isOfTheTown = _ => false;

    /// <summary>
    /// Reads what viewers did before a restart from the file, and saves there what they do from now on, since recordings need it.
    /// The crowd isn't saved, because it always does the same.
    /// </summary>
    internal void KeepIn(string path, Func<string, bool> isOfTheTown)
    {
        var folder = Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        lock (gate)
        {
            if (File.Exists(path))
                entries.AddRange(File.ReadLines(path).Select(Read).OfType<Entry>());
            file = path;
            this.isOfTheTown = isOfTheTown;
        }
        foreach (var old in folder.GetFiles().OrderByDescending(one => one.LastWriteTimeUtc).Skip(Kept))
            old.Delete();
    }

    /// <summary>Null when the servers were stopped while they wrote the line.</summary>
    static Entry? Read(string line)
    {
        try
        {
            return JsonSerializer.Deserialize<Entry>(line, WithFields);
        }
        catch (JsonException)
        {
            return null;
        }
    }

    /// <summary>A viewer comes, for the so manieth time to a live of this performer.</summary>
    public void Come(long tick, User viewer, int visits) =>
        Add(new Entry(tick, Favour: new(visits > 1 ? Favour.Again : Favour.Come, viewer.Id, viewer.Name, $"{visits}")));

    public void Comment(long tick, ChatData comment) =>
        Add(
            new Entry(tick, comment, Favour: new Favour(Favour.Comment, comment.UserID, comment.Name, comment.Message))
        );

    /// <summary>Adds points for the performers, whatever they are for: gifts, costumes, games or comments.</summary>
    public void Earn(long tick, User viewer, int points) =>
        Add(new Entry(tick, Fan: new Fan(viewer.Id, viewer.Name, viewer.ProfileImageUrl, points)));

    /// <summary>Somebody gives a gift, so many metres wide. What is paid in gold stands in the centre. Some fill the whole stage for a while.</summary>
    public void Gift(
        long tick,
        GiftNoticeData gift,
        float width,
        bool isCentre = false,
        bool fillsStage = false,
        string kind = Favour.Gift
    ) =>
        Add(
            new Entry(
                tick,
                Gift: gift,
                Width: width,
                IsCentre: isCentre,
                FillsStage: fillsStage,
                Favour: new Favour(kind, gift.UserID, gift.Name, gift.GiftID)
            )
        );

    /// <summary>A performer wears what a viewer has given her.</summary>
    public void Dress(long tick, User viewer, int performer, string what) =>
        Add(new Entry(tick, Favour: new Favour(Favour.Costume, viewer.Id, viewer.Name, what, performer)));

    /// <summary>The crowd claps without names.</summary>
    public void Clap(long tick, int count, User? viewer = null) =>
        Add(
            new Entry(
                tick,
                Claps: count,
                Favour: viewer is null ? null : new Favour(Favour.Claps, viewer.Id, viewer.Name, $"{count}")
            )
        );

    /// <summary>Adds a letter that was written before the live, to be read in it.</summary>
    public void Post(Letter letter)
    {
        lock (gate)
            letters.Add(letter);
    }

    public Letter[] Letters
    {
        get
        {
            lock (gate)
                return [.. letters];
        }
    }

    /// <summary>What a viewer has reached so far as a thief.</summary>
    public void Score(long tick, string viewer, KingdomUserData score) =>
        Add(new Entry(tick, Booty: new(viewer, score)));

    public KingdomUserData[] Scores
    {
        get
        {
            lock (gate)
                return
                [
                    .. entries
                        .Select(entry => entry.Booty)
                        .OfType<Booty>()
                        .GroupBy(booty => booty.Viewer)
                        .Select(own => own.Last().Score),
                ];
        }
    }

    /// <summary>A viewer has reached so many points in a round of a game. The best time counts: who only looks on at the recording keeps his place on its board.</summary>
    public void Finish(long tick, User viewer, int settingId, int round, int points) =>
        Add(
            new Entry(
                tick,
                Result: new(settingId, round, new Fan(viewer.Id, viewer.Name, viewer.ProfileImageUrl, points))
            )
        );

    /// <summary>All who have played a game, with the points of all their rounds.</summary>
    internal Fan[] ResultsOf(int settingId)
    {
        lock (gate)
            return
            [
                .. entries
                    .Select(entry => entry.Result)
                    .OfType<GameResult>()
                    .Where(result => result.SettingId == settingId)
                    .GroupBy(result => (result.Viewer.UserId, result.Round), result => result.Viewer)
                    .Select(round => round.MaxBy(viewer => viewer.Points)!)
                    .GroupBy(viewer => viewer.UserId)
                    .Select(own => own.Last() with { Points = own.Sum(round => round.Points) }),
            ];
    }

    /// <summary>The last answer of each viewer counts.</summary>
    public void Vote(long tick, string viewer, int question, IReadOnlyList<Dorne.PacketVoteSelection.Result> answer) =>
        Add(new Entry(tick, Answer: new(viewer, question, answer)));

    /// <summary>How often each option of a question was chosen.</summary>
    public Dictionary<int, int> VotesOf(int question)
    {
        lock (gate)
            return entries
                .Select(entry => entry.Answer)
                .OfType<Answer>()
                .Where(answer => answer.Question == question)
                .GroupBy(answer => answer.Viewer)
                .SelectMany(own => own.Last().Chosen)
                .GroupBy(result => result.Id, result => result.Count)
                .ToDictionary(option => option.Key, option => option.Sum());
    }

    /// <summary>Everything that viewers did from one moment until just before another.</summary>
    internal (List<ChatData> Comments, List<GiftNoticeData> Gifts) Between(long from, long until)
    {
        lock (gate)
        {
            var now = entries.Where(entry => entry.Tick >= from && entry.Tick < until).ToArray();
            return (
                [.. now.Select(entry => entry.Comment).OfType<ChatData>()],
                [.. now.Select(entry => entry.Gift).OfType<GiftNoticeData>()]
            );
        }
    }

    /// <summary>True when the user has joined the live. The crowd never joins, since it is always there.</summary>
    internal bool IsWatching(string user)
    {
        lock (gate)
            return entries.Exists(entry => entry.Favour is { IsVisit: true } visit && visit.UserId == user);
    }

    /// <summary>What performers may thank for, in its order.</summary>
    internal Favour[] FavoursBetween(long from, long until)
    {
        lock (gate)
            return
            [
                .. entries
                    .Where(entry => entry.Favour is not null && entry.Tick >= from && entry.Tick < until)
                    .OrderBy(entry => entry.Tick)
                    .Select(entry => entry.Favour!),
            ];
    }

    internal (int Points, int Claps) CountUntil(long tick)
    {
        lock (gate)
            return (
                entries.Where(entry => entry.Tick < tick).Sum(entry => entry.Fan?.Points ?? 0),
                entries.Where(entry => entry.Tick < tick).Sum(entry => entry.Claps)
            );
    }

    /// <summary>The gifts given before that tick, in their order.</summary>
    internal GivenGift[] GiftsUntil(long tick)
    {
        lock (gate)
            return
            [
                .. entries
                    .Where(entry => entry.Gift is not null && entry.Tick < tick)
                    .OrderBy(entry => entry.Tick)
                    .Select(entry => new GivenGift(
                        entry.Tick,
                        entry.Gift!,
                        entry.Width,
                        entry.IsCentre,
                        entry.FillsStage
                    )),
            ];
    }

    /// <summary>The ranking of the live at that moment, the first on top.</summary>
    internal Fan[] FansUntil(long tick)
    {
        lock (gate)
            return
            [
                .. entries
                    .Where(entry => entry.Tick < tick)
                    .Select(entry => entry.Fan)
                    .OfType<Fan>()
                    .GroupBy(fan => fan.UserId)
                    .Select(own => own.Last() with { Points = own.Sum(fan => fan.Points) })
                    .OrderByDescending(fan => fan.Points),
            ];
    }

    /// <summary>Comments that somebody who comes then may still read.</summary>
    internal ChatData[] CommentsBefore(long tick)
    {
        lock (gate)
            return
            [
                .. entries
                    .Where(entry => entry.Tick < tick)
                    .OrderBy(entry => entry.Tick)
                    .Select(entry => entry.Comment)
                    .OfType<ChatData>()
                    .TakeLast(RememberedComments),
            ];
    }

    void Add(Entry entry)
    {
        lock (gate)
        {
            entries.Add(entry);
            if (file is not null && entry.Viewer is { } viewer && !isOfTheTown(viewer))
                // The line break comes first, so that a line that was cut off doesn't spoil this one.
                File.AppendAllText(file, "\n" + JsonSerializer.Serialize(entry, WithFields));
        }
    }
}
