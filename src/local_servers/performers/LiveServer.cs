using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;
using Brevant.Live.Service;
using Brevant.Net;
using LocalServers.Tables;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Quorix.Pelloma;
using Quorix.Pelloma.Media;
using Quorix.Pelloma.Streaming;

namespace LocalServers.Performers;

/// <summary>Shows lives to their viewers, as files below `/live`, and takes in what these do. A live costs nothing until somebody looks.</summary>
public sealed class LiveServer(ServerSettings settings) : ILocalServer
{
    const string Address = "/live/",
        Pass = "pass";

    /// <summary>Letters are recordings too; their ids come after those of all lives.</summary>
    const int FirstLetter = 1_000_000_000;

    readonly Lock gate = new();
    readonly Dictionary<int, Broadcast> lives = [];
    readonly byte[] secret = RandomNumberGenerator.GetBytes(32);
    readonly ConcurrentDictionary<(int Row, int Version), Outline> outlines = [];
    readonly Lazy<Repertoire> repertoire = new(() => Slips.LeaveOutRows(() => new Repertoire(settings.ContentFolder)));

    /// <summary>Reads what lives and letters show. Tables that are read afterwards lack what can't be played.</summary>
    internal void Rehearse() => _ = repertoire.Value;

    /// <summary>Writes all lives of the table, so that the terminal tells of each act that can't be played, and not only on the day of its live.</summary>
    internal void RehearseAll()
    {
        foreach (var row in Town!.Lives)
            for (var live = 1; live <= Repertoire.Versions; live++)
                _ = OutlineOf(live, row);
    }

    /// <summary>Gives the row of the table of lives for a live's id. Without it all lives have the same song.</summary>
    public Func<int, LiveForUser>? RowOf { get; set; }

    /// <summary>See `ServerSettings.Acts`. A live that has been written stays as it is.</summary>
    public string? Acts { get; set; } = settings.Acts;

    /// <summary>The row of the table of lives that all lives are, when `Acts` is nothing but its number.</summary>
    internal int? OnlyRow => int.TryParse(Acts, out var row) ? row : null;

    string? ActsInPlace => OnlyRow is null ? Acts : null;

    /// <summary>What to tell somebody who has named acts of which one doesn't exist; null when all do.</summary>
    public static string? MistakeIn(string acts, string contentFolder)
    {
        var names = Slips.LeaveOutRows(() => new Repertoire(contentFolder)).Names;
        var unknown = acts.Split(' ').FirstOrDefault(act => !names.Contains(act.Split('*', ':')[0]));
        return unknown is null ? null : $"there is no act \"{unknown}\"; these are: {string.Join(' ', names.Order())}";
    }

    /// <summary>The data with the neighbours who form the crowd; without it the house is empty.</summary>
    internal MasterData? Town { get; set; }

    /// <summary>The neighbour who is in no audience now, since the story of whoever last asked for lives has him elsewhere.</summary>
    public string? Missing { get; set; }

    public ServerClock Clock { get; internal set; } = new();

    /// <summary>Calls viewers to duels; without it no performer calls anybody.</summary>
    internal PartnerDesk? Partners { get; set; }

    /// <summary>What a performer's device tells of its game with a viewer: the live and a line.</summary>
    public event Action<int, string>? PartnerTold;

    /// <summary>Sends lives to their viewers as they happen, faster than by files.</summary>
    public SyncService Sync { get; private set; } = null!;

    public void Start(IEndpointRouteBuilder routes)
    {
        Sync = new SyncService(Find);
        Brevant.Live.StaticSerializerWrapper.Init();
        Serve(routes, "master", (live, _) => Master(live, "playlist", CdnStatus.Archive));
        Serve(routes, "playlist", (_, files) => files.Archive());
        Serve(routes, "playlist_meta.bytes", (_, files) => files.Meta());
        Serve(routes, "master_air", (live, files) => Master(live, "air", Find(live).OnAir(files).CdnStatus));
        Serve(routes, "air", (live, files) => Find(live).OnAir(files));
        routes.MapGet(Address + "{live:int}/{seq:int}.bytes", (int live, int seq, HttpRequest request) => FilesFor(
                request,
                live
            )
                is not { } files
                ? Results.StatusCode(StatusCodes.Status403Forbidden)
            : files.Segment(seq) is { } segment ? Results.Bytes(segment)
            : Results.NotFound());
    }

    public void Dispose()
    {
        Sync.Dispose();
        Broadcast[] all;
        lock (gate)
            all = [.. lives.Values];
        // Not within the lock: each live waits for its performers to leave, and they may still call this server.
        foreach (var live in all)
            live.Dispose();
    }

    /// <summary>What opens the recording of a live; `isAdmitted`: with its secrets.</summary>
    public CdnResource Archive(int live, string serverUrl, bool isAdmitted = false) =>
        Resource(live, serverUrl, "master", isAdmitted);

    /// <summary>What opens a letter of this performer, or a film of the news, by the name of its act.</summary>
    public CdnResource Letter(string act, string serverUrl, int performer = 0) =>
        Archive(FirstLetter + repertoire.Value.NumberOf(act, performer), serverUrl);

    /// <summary>When the box with a letter's present opens, in milliseconds from the beginning.</summary>
    public int PresentOf(string letter, int performer) => repertoire.Value.PresentOf(letter, performer);

    /// <summary>One of the shows for new players, which have the same song, each with another performer.</summary>
    public CdnResource Opening(int performer, string serverUrl) => Archive(-performer, serverUrl);

    /// <summary>The length of a live, when its secret part begins, if it has one, and which postcards are read in it.</summary>
    internal readonly record struct Outline(
        TimeSpan Length,
        TimeSpan? Secrets,
        (int Reader, LetterSettingThemeType Theme)[] Postcards
    );

    /// <summary>What a row of the table of lives comes to, when this live plays it.</summary>
    internal Outline OutlineOf(int live, LiveForUser row) =>
        outlines.GetOrAdd((row.Id, live % Repertoire.Versions), _ =>
            Sum(repertoire.Value.Get(live, row.Id, row.PellomaIds, ActsInPlace))
        );

    /// <summary>The outline of a live after this time, as its viewers have changed it: what they do may end it early. Null when nobody has watched it.</summary>
    internal Outline? OutlineOf(int live, TimeSpan sinceStart)
    {
        if (!HasViewers(live))
            return null;
        var found = Find(live);
        found.Settle(Playbill.FirstTick + (long)sinceStart.TotalMilliseconds);
        return Sum(found.Playbill);
    }

    static Outline Sum(Playbill evening) =>
        new(
            TimeSpan.FromMilliseconds(evening.Length),
            evening
                .Acts()
                .Where(one => one.Act.IsSecret)
                .Select(one => (TimeSpan?)TimeSpan.FromMilliseconds(one.Tick - Playbill.FirstTick))
                .FirstOrDefault(),
            [
                .. evening
                    .Acts()
                    .Select(one => one.Act.Game)
                    .OfType<LetterHost>()
                    .Select(host => (host.Reader, host.Theme)),
            ]
        );

    /// <summary>What opens a live while it is broadcast.</summary>
    public CdnResource OnAir(int live, DateTime start, string serverUrl, bool isAdmitted = false)
    {
        Find(live).BeginAt(start);
        return Resource(live, serverUrl, "master_air", isAdmitted);
    }

    /// <summary>Somebody watches the live, and would take a call or not.</summary>
    public void See(int live, User viewer, bool takesCalls) => Find(live).Viewers.See(viewer, takesCalls);

    public void Leave(int live, string userId) => Find(live).Viewers.Leave(userId);

    /// <summary>Somebody would like to be called.</summary>
    public void Apply(int live, string userId) => Find(live).Viewers.Apply(userId);

    /// <summary>A viewer answers the call of a performer, or doesn't.</summary>
    public void Answer(int live, string userId, VoiceChatCallState state) => Find(live).Duel?.Answer(userId, state);

    /// <summary>The channel in which a performer waits for this viewer's voice.</summary>
    internal string? ChannelFor(int live, string userId) => Find(live).Duel?.ChannelFor(userId);

    public void Comment(int live, ChatData comment) => Find(live).Guests.Comment(Find(live).Tick, comment);

    /// <summary>Somebody gives a gift, so many metres wide. What is paid in gold stands in the centre.</summary>
    /// <param name="kind">As a `Favour` names it.</param>
    public void Gift(
        int live,
        GiftNoticeData gift,
        float width,
        bool isCentre,
        bool fillsStage = false,
        string kind = Favour.Gift
    ) => Find(live).Guests.Gift(Find(live).Tick, gift, width, isCentre, fillsStage, kind);

    /// <summary>A viewer's new points, whatever they are for.</summary>
    public void Earn(int live, User viewer, int points) => Find(live).Guests.Earn(Find(live).Tick, viewer, points);

    /// <summary>The ranking, as the wall behind the stage shows it.</summary>
    internal Fan[] FansOf(int live) => Find(live).Guests.FansUntil(long.MaxValue);

    /// <summary>Somebody puts something on a performer, or on all of them: 0.</summary>
    public void Dress(int live, User viewer, int performer, string what) =>
        Find(live).Guests.Dress(Find(live).Tick, viewer, performer, what);

    /// <summary>Shows all who watch or play one line, until there is another or none.</summary>
    public void Announce(int live, string notice) => Find(live).Announce(notice);

    /// <summary>Whether a performer is on the stage, or comes back to it.</summary>
    internal bool IsStillSeen(int live, int performer) => Find(live).IsStillSeen(performer);

    public void Clap(int live, int count, User? viewer = null) =>
        Find(live).Guests.Clap(Find(live).Tick, count, viewer);

    /// <summary>Somebody joins, for the so manieth time a live of this performer.</summary>
    public void Come(int live, User viewer, int visits) => Find(live).Guests.Come(Find(live).Tick, viewer, visits);

    internal Playbill PlaybillOf(int live) => Find(live).Playbill;

    /// <summary>The games of a live, in their order.</summary>
    internal GameHost[] GamesOf(int live) => [.. PlaybillOf(live).Games];

    internal void Post(int live, Letter letter) => Find(live).Guests.Post(letter);

    internal void Finish(int live, User viewer, int settingId, int round, int points) =>
        Find(live).Guests.Finish(Find(live).Tick, viewer, settingId, round, points);

    internal void Score(int live, string viewer, KingdomUserData score) =>
        Find(live).Guests.Score(Find(live).Tick, viewer, score);

    /// <summary>How long a game has been going on, in milliseconds; less than nothing when the evening goes on without it.</summary>
    internal int TimeIn(int live, GameHost game) =>
        PlaybillOf(live).Acts().FirstOrDefault(act => act.Act.Game == game) is { Act: not null } act
            ? (int)Find(live).Tick - act.Tick
            : -1;

    /// <summary>The last choice of a player in a round of a game.</summary>
    internal void Vote(int live, string viewer, int settingId, int round, int choice) =>
        Find(live)
            .Guests.Vote(
                Find(live).Tick,
                viewer,
                GameHost.QuestionOf(settingId, round),
                choice > 0 ? [new Dorne.PacketVoteSelection.Result { Id = choice, Count = 1 }] : []
            );

    /// <summary>How often each option of a question was chosen.</summary>
    public Dictionary<int, int> VotesOf(int live, int question) => Find(live).Guests.VotesOf(question);

    CdnResource Resource(int live, string serverUrl, string master, bool isAdmitted) =>
        new()
        {
            BaseUrl = serverUrl + Address,
            MasterPlaylistPath = $"{live}/{master}",
            CdnCredentials = [new CdnCredential { Key = Pass, Value = PassOf(live, isAdmitted) }],
        };

    void Serve(IEndpointRouteBuilder routes, string file, Func<int, LiveFiles, object> answer) =>
        routes.MapGet(Address + "{live:int}/" + file, (int live, HttpRequest request) =>
            FilesFor(request, live) is { } files
                ? Results.Bytes(Serializer.Serialize(answer(live, files)))
                : Results.StatusCode(StatusCodes.Status403Forbidden)
        );

    /// <summary>The files for whoever has joined the live, or may see its recording; null for others.</summary>
    LiveFiles? FilesFor(HttpRequest request, int live) =>
        HasPass(request, live, isAdmitted: true) ? Find(live).FilesFor(isAdmitted: true)
        : HasPass(request, live, isAdmitted: false) ? Find(live).FilesFor(isAdmitted: false)
        : null;

    bool HasPass(HttpRequest request, int live, bool isAdmitted) =>
        request.Cookies[Pass] is { } pass
        && CryptographicOperations.FixedTimeEquals(
            Encoding.UTF8.GetBytes(pass),
            Encoding.UTF8.GetBytes(PassOf(live, isAdmitted))
        );

    string PassOf(int live, bool isAdmitted) =>
        Convert.ToHexStringLower(HMACSHA256.HashData(secret, Encoding.UTF8.GetBytes($"{live} {isAdmitted}")));

    static CdnMasterPlaylist Master(int live, string playlist, CdnStatus status) =>
        new()
        {
            CdnStatus = status,
            Locations =
            [
                new CdnPlaylistLocation
                {
                    Location = live.ToString(),
                    Filename = playlist,
                    Duration = LiveFiles.SegmentLength,
                },
            ],
        };

    string GuestsOf(int live) => Path.Combine(settings.LivesFolder, "guests", $"{live}.jsonl");

    bool HasViewers(int live)
    {
        lock (gate)
            return lives.ContainsKey(live) || File.Exists(GuestsOf(live));
    }

    /// <summary>How often the whole house has clapped; null when nobody has watched.</summary>
    public int? ClapsIn(int live)
    {
        if (!HasViewers(live))
            return null;
        var watched = Find(live);
        watched.Play();
        return watched.Guests.CountUntil(long.MaxValue).Claps;
    }

    Broadcast Find(int live)
    {
        lock (gate)
        {
            if (lives.TryGetValue(live, out var found))
                return found;
            var playbill = Write(live);
            found = new Broadcast(playbill)
            {
                Partners = Partners,
                Clock = Clock,
                Crowd =
                    Town is not null && live is > 0 and < FirstLetter
                        ? new Crowd(Town, repertoire.Value.Audience, playbill) { Missing = () => Missing }
                        : null,
            };
            lives.Add(live, found);
            found.PartnerTold += line => PartnerTold?.Invoke(live, line);
            if (Town is { } town && live is > 0 and < FirstLetter)
                found.Guests.KeepIn(GuestsOf(live), user => Array.Exists(town.Neighbours, one => one.Id == user));
            if (live is > 0 and < FirstLetter)
                found.Restore(Playbill.FirstTick + (long)(Clock.Now - Game.Programme.StartOf(live)).TotalMilliseconds);
            return found;
        }
    }

    /// <summary>Puts together the acts of a live.</summary>
    Playbill Write(int live)
    {
        if (live >= FirstLetter)
            return repertoire.Value.Letter(live, live - FirstLetter);
        // New users choose a gift during their first lives, which wait for them: so the song is repeated
        if (live < 0)
            return new(
                live,
                [.. Enumerable.Range(0, 6).Select(_ => repertoire.Value.Sing(Repertoire.FirstSong, [-live]))]
            );
        if (RowOf is null)
            return new(live, [repertoire.Value.Sing(Repertoire.FirstSong, [1, 2, 3])]);
        var row = RowOf(live);
        return repertoire.Value.Get(
            live,
            row.Id,
            row.PellomaIds,
            ActsInPlace,
            question => VotesOf(live, question),
            () => Find(live).Guests
        );
    }
}
