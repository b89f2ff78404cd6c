using System.Collections;
using System.IO.Compression;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Brevant.Net;
using LocalServers.Performers;
using LocalServers.Push;
using LocalServers.Relay;
using LocalServers.Tables;
using LocalServers.Voice;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;
using Microsoft.Data.Sqlite;
using Quorix.Net;

namespace LocalServers.Game;

/// <summary>
/// Answers every endpoint of the game with the game's own records. What a request does is said by the rules of its area;
/// an endpoint without one yet answers with an empty, sound record. Requests are answered one after the other, each with all it changes or nothing.
/// </summary>
public sealed class GameServer(ServerSettings settings) : ILocalServer
{
    const string MessagePack = "application/msgpack";

    readonly Rules rules = new();
    readonly string usersFile = Path.Combine(settings.DataFolder, "users.db");
    Answers answers = null!;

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
        answers = new Answers(Store);
        foreach (var area in (string[])["api", "app-live-game", "debug-api"])
            routes.Map($"/{area}/{{**rest}}", Serve);
        routes.MapGet(Pictures.Route + "{id}", Picture);
        routes.MapGet("/trailers/{live:int}.png", (int live) =>
            Trailers.Picture(this, settings.ContentFolder, live) is { } png
                ? Results.Bytes(png, "image/png")
                : Results.NotFound()
        );
        routes.MapGet("/news/{id:int}.png", (int id) =>
            NewsRules.Picture(Master, id) is { } png ? Results.Bytes(png, "image/png") : Results.NotFound()
        );
        routes.MapGet("/web/tos/{page}", (string page) => WebPage.Terms(Master, page));
        routes.MapGet("/postcards/{number:int}.png", (int number) =>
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

    async Task Serve(HttpContext context)
    {
        var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        var trouble = Troubles.For(context.Request.Path);
        if (trouble?.Late > 0)
            await Task.Delay(trouble.Late, context.RequestAborted);
        var reply = trouble?.Reply() ?? Answer(context.Request, body.ToArray());
        // Copies are made daily, not only at a start, so that a game that is left open for a week can't lose more than a day either.
        var today = Today;
        if (Interlocked.Exchange(ref copiedDay, today) != today)
            StoreCopies.Copy(Store, usersFile);

        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = MessagePack;
        if (reply.Token is not null)
            context.Response.Headers.Authorization = "Bearer " + reply.Token;
        await Send(context, reply.Body);
    }

    static int Today => DateOnly.FromDateTime(DateTime.Now).DayNumber;

    static async Task Send(HttpContext context, byte[] body)
    {
        const int WorthPacking = 1000;
        if (body.Length < WorthPacking || !context.Request.Headers.AcceptEncoding.ToString().Contains("gzip"))
        {
            context.Response.ContentLength = body.Length;
            await context.Response.Body.WriteAsync(body);
            return;
        }
        context.Response.Headers.ContentEncoding = "gzip";
        await using var packed = new GZipStream(context.Response.Body, CompressionLevel.Fastest);
        await packed.WriteAsync(body);
    }

    Reply Answer(HttpRequest request, byte[] body)
    {
        if (Endpoint.Find(request.Method, request.Path.Value!) is not { } endpoint)
            return Reply.Failure(404, $"{request.Method} {request.Path} is no endpoint");
        try
        {
            return Store.Together(() => Answer(endpoint, request, body));
        }
        catch (Refusal refusal)
        {
            return Reply.Refused(refusal);
        }
        catch (SqliteException error) when (error.SqliteErrorCode == UserStore.DiskFull)
        {
            return Reply.Refused(
                new(
                    ErrorType.Notification,
                    "ディスクがいっぱいで、記録できませんでした。場所をあけてから、もう一度どうぞ。"
                )
            );
        }
        catch (Exception error)
        {
            Failed($"{request.Method} {request.Path}: {error}");
            return Reply.Failure(500, error.Message);
        }
    }

    Reply Answer(Endpoint endpoint, HttpRequest request, byte[] body)
    {
        var token = TokenOf(request);
        var user = token == "" ? null : Accounts.OwnerOfToken(token);
        if (user is null && (token != "" || !rules.IsOpen(endpoint)))
            return Reply.Failure(401, "unknown token");
        if (!TryRead(endpoint, request, body, out var record))
            return Reply.Failure(400, "unreadable request");
        if (record is not GameProvisionRequest)
            CheckVersions(request);
        if (record is FixedDataLoadRequest load)
            return Tables.Find(load.RequestFixedDataType) is { } table
                ? new(200, table)
                : Reply.Failure(404, "no such table");
        if (endpoint.CheckHash)
            CheckDigest(request, body, user!);

        var key = RepeatKey(endpoint, request, record, user);
        if (key is not null && answers.Find(key) is { } first)
            return Reply.Unpack(first);

        var answer = (ResponseBase)Activator.CreateInstance(endpoint.Response)!;
        var call = new Call(this, user, answer);
        rules.Apply(call, record, answer);
        var reply = new Reply(200, Wire.Pack(answer), call.NewToken);
        if (key is not null)
            answers.Keep(key, reply.Pack());
        return reply;
    }

    internal static string TokenOf(HttpRequest request) =>
        request.Headers.Authorization.ToString().Replace("Bearer", "").Trim();

    static bool TryRead(Endpoint endpoint, HttpRequest request, byte[] body, out object record)
    {
        try
        {
            record =
                endpoint.Method == ApiMethod.Get
                    ? QueryRecord.Read(
                        endpoint.Request,
                        request.Query.Select(pair => KeyValuePair.Create(pair.Key, pair.Value.ToString()))
                    )
                    : Wire.Unpack(endpoint.Request, body)!;
        }
        catch (Exception error)
            when (error is FormatException or OverflowException or InvalidCastException or ArgumentException)
        {
            record = null!;
        }
        return record is not null && IsSound(record);
    }

    /// <summary>False for NaN and infinity, which would stay in the user's records and spoil them for good.</summary>
    static bool IsSound(object? value) =>
        value switch
        {
            null or string => true,
            double number => double.IsFinite(number),
            float number => float.IsFinite(number),
            IEnumerable list => list.Cast<object?>().All(IsSound),
            _ => value
                .GetType()
                .GetFields(BindingFlags.Instance | BindingFlags.Public)
                .All(field => IsSound(field.GetValue(value))),
        };

    /// <summary>Old master data or an old asset manifest sends the client back to the title, where provisioning tells it of the new ones.</summary>
    void CheckVersions(HttpRequest request)
    {
        if (request.Headers["FixedData-version"] is [var version] && version != Tables.Version.ToString())
            throw Outdated();
        if (request.Headers["AssetBundle-Manifest"] is [var hash] && hash != ManifestHash)
            throw Outdated();
    }

    static Refusal Outdated() =>
        new(
            ErrorType.OutdatedAsset,
            "町に、あたらしいものがとどきました。タイトルからうけとってください。",
            title: "お知らせ"
        );

    /// <summary>Refuses a body whose digest doesn't contain the user's last login time, which only his own client knows.</summary>
    void CheckDigest(HttpRequest request, byte[] body, string id)
    {
        var login = Store.Find<User>(id)?.LastLoginAt;
        var seconds = login is null ? "" : ((uint)new DateTimeOffset(login.Value).ToUnixTimeSeconds()).ToString();
        var expected = SHA256.HashData(Encoding.UTF8.GetBytes($"{Convert.ToBase64String(body)}_{id}_{seconds}"));
        if (request.Headers["X-Exigns"] != Convert.ToHexStringLower(expected))
            throw new Refusal(ErrorType.BackToTitle, "記録がくいちがっています。タイトルからやりなおしてください。");
    }

    /// <summary>The key that a request shares with its repetitions: a purchase has its own token, everything else that changes something the key that the client sends along.</summary>
    static string? RepeatKey(Endpoint endpoint, HttpRequest request, object record, string? user)
    {
        if (endpoint.Method == ApiMethod.Get)
            return null;
        var own = record.GetType().GetField("Token")?.GetValue(record) as string;
        var key = string.IsNullOrEmpty(own) ? request.Headers["Idempotency-Key"].ToString() : own;
        return key == "" ? null : $"{user} {endpoint.Path} {key}";
    }
}
