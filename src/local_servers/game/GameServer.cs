using Brevant.Net;
using LocalServers.Performers;
using LocalServers.Push;
using LocalServers.Relay;
using LocalServers.Tables;
using LocalServers.Voice;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Game;

/// <summary>All that the game's own server knows and keeps. `Requests` answers the game, `rules` say how.</summary>
public sealed class GameServer(ServerSettings settings) : ILocalServer
{
    readonly string usersFile = Path.Combine(settings.DataFolder, "users.db");

    /// <summary>The last day of which there is a copy of all users.</summary>
    int copiedDay;

    /// <summary>`http://127.0.0.1:PORT`, known once the host listens.</summary>
    public string Address { get; internal set; } = null!;

    /// <summary>What the asset server's manifest is known by; the title hands it to clients.</summary>
    public string ManifestHash { get; set; } = "";

    /// <summary>Starts no earlier than the first lives that can be listed.</summary>
    public ServerClock Clock { get; } = new(Programme.Earliest, settings.Ahead);

    /// <summary>The voice chat, into which tokens of this server let people.</summary>
    public VoiceServer Voice { get; } = new();

    /// <summary>Tells running games what has come for their players.</summary>
    public PushServer Push { get; } = new();

    /// <summary>What its lives show.</summary>
    public LiveServer Lives { get; } = new(settings);

    /// <summary>The relays of the lives' rooms, into which tokens of this server let people.</summary>
    public Relays Relays { get; } = new(Path.Combine(settings.DataFolder, "relays.pfx"));

    /// <summary>The folder in which the game of this user keeps everything, servers included. Null for a user who has joined from another folder: these servers know him as long as they run.</summary>
    internal string? FolderOf(string? user) => Accounts.IsHome(user) ? settings.PlayersFolder : null;

    internal MasterData Master { get; private set; } = null!;
    internal Programme Programme { get; private set; } = null!;
    internal MasterTables Tables { get; private set; } = null!;
    internal UserStore Store { get; private set; } = null!;
    internal Accounts Accounts { get; private set; } = null!;

    /// <summary>Called with each request that failed because of an error on the servers.</summary>
    internal Action<string> Failed { get; set; } = Console.Error.WriteLine;

    /// <summary>What became of the users' file, if it was damaged at this start.</summary>
    internal Recovery? Recovery { get; private set; }
    internal Troubles Troubles { get; } = new(settings.DataFolder);

    /// <summary>One line for all who play, wherever they are; empty for none.</summary>
    internal string Notice => Troubles.Notice ?? Recovery?.NoticeAt(Clock.Now) ?? "";

    public void Start(IEndpointRouteBuilder routes)
    {
        Lives.Rehearse();
        Master = Slips.LeaveOutRows(() => new MasterData(settings.ContentFolder));
        Programme = new Programme(Master, Lives);
        Lives.Clock = Clock;
        Lives.RowOf = Programme.RowOf;
        Lives.Town = Master;
        Lives.Partners = new PartnerDesk(this, settings);
        Lives.PartnerTold += (live, line) => DuelResults.Report(this, live, line);
        Tables = new MasterTables(Master.Tables);
        Store = StoreCopies.Open(usersFile, out var recovery);
        copiedDay = Today;
        if (recovery is not null)
            Console.WriteLine(recovery);
        Recovery = recovery;
        if (settings.StoryPart is { } part)
            Story.BeginAt(Store, Newcomer.First(Store, Master, Clock.Now), part);
        PostedLetters.Restore(this);
        Accounts = new Accounts(Store);
        var requests = new Requests(this);
        foreach (var area in (string[])["api", "app-live-game", "debug-api"])
            routes.Map($"/{area}/{{**rest}}", requests.Serve);
        routes.MapGet(Pictures.Route + "{id}", Picture);
        routes.MapGet(Trailers.Address + "{live:int}.png", (int live) =>
            Trailers.Picture(this, settings.ContentFolder, live) is { } png
                ? Results.Bytes(png, "image/png")
                : Results.NotFound()
        );
        routes.MapGet("/vq/news/{id:int}.png", (int id) =>
            NewsRules.Picture(Master, id) is { } png ? Results.Bytes(png, "image/png") : Results.NotFound()
        );
        routes.MapGet("/web/tos/{page}", (string page) => WebPage.Terms(Master, page));
        routes.MapGet("/vq/postcards/{number:int}.png", (int number) =>
            Results.File(
                Path.GetFullPath(Path.Combine(settings.ContentFolder, "postcards", $"{number}.png")),
                "image/png"
            )
        );
        routes.MapGet("/web/help", () => WebPage.Help(Master));
        routes.MapGet("/web/", () => WebPage.Performers(Master));
        routes.MapGet("/web/social", () => WebPage.News(NewsRules.Published(Master, Clock.Now)));
        Visits.Answer(this, routes);
    }

    public void Dispose() => Store.Dispose();

    /// <summary>The part of the story in which whoever plays here is now.</summary>
    public int StoryPart =>
        settings.StoryPart
        ?? (Accounts.Home is { } user ? Store.Find<UserMainEpisode>(user)?.MainEpisodeId : null)
        ?? 1;

    /// <summary>Signs in who plays in this folder, also when his token was lost. No token comes back for a newcomer: the game begins with its opening.</summary>
    public string SignInOwnPlayer(string token) => Store.Together(() => Accounts.RenewOwnToken(token));

    /// <summary>Forgets the folder's own player: whoever plays here next begins anew.</summary>
    public void ForgetOwnPlayer() => Accounts.MoveOut();

    /// <summary>Signs in ひなた, who is here from the start, and gives the token; whoever has one that is valid keeps it.</summary>
    public string SignInFirstUser(string token = "") => SignIn(token, () => Newcomer.First(Store, Master, Clock.Now));

    /// <summary>The same for whoever visits from another game: makes somebody of this name who knows the town as well.</summary>
    internal string SignInFriend(string name, string token) =>
        SignIn(token, () => Newcomer.Resident(Store, Master, name, Clock.Now));

    string SignIn(string token, Func<string> findUser) =>
        Store.Together(() => Accounts.OwnerOfToken(token) is null ? Accounts.NewToken(findUser()) : token);

    /// <summary>Adds a text for people to read. A file that has grown long takes no more.</summary>
    internal void Write(string file, string text)
    {
        const int Longest = 4 << 20;
        var path = new FileInfo(Path.Combine(settings.DataFolder, file));
        if ((path.Exists ? path.Length : 0) + text.Length < Longest)
            File.AppendAllText(path.FullName, text);
    }

    IResult Picture(string id)
    {
        var png = Neighbour.DrawIcon(id) ?? Pictures.Find(Store, id);
        return png is null ? Results.NotFound() : Results.Bytes(png, "image/png");
    }

    /// <summary>Copies all users once a day, not only at a start: a game that is left open for a week can't lose more than a day either.</summary>
    internal void KeepCopy()
    {
        var today = Today;
        if (Interlocked.Exchange(ref copiedDay, today) != today)
            StoreCopies.Copy(Store, usersFile);
    }

    static int Today => DateOnly.FromDateTime(DateTime.Now).DayNumber;
}
