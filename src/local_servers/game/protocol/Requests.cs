/*
 * Takes a request from the raw HTTP body to the bytes of its reply. `Serve` reads the body, lets a
 * deliberate trouble delay or replace the answer, and otherwise calls the outer `Answer`, which
 * finds the endpoint and runs the inner `Answer` within the store's `Together`. There the token,
 * the record, the versions, the digest and an earlier reply are looked at in this order before a
 * rule runs. Refusals and errors are thrown out through `Together` and only then turned into
 * replies.
 */
using System.Collections;
using System.IO.Compression;
using System.Reflection;
using System.Security.Cryptography;
using System.Text;
using Brevant.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Quorix.Net;

namespace LocalServers.Game;

/// <summary>
/// Reads and checks every request of the game, and answers with the game's own records. What a request does is said by the rules of its area;
/// an endpoint without one answers with an empty, sound record. Requests are answered one after the other, each with all it changes or nothing.
/// </summary>
sealed class Requests(GameServer server)
{
    const string MessagePack = "application/msgpack";

    readonly Rules rules = new();
    /// <summary>
    /// Shares the store with the rules, so a reply is kept within the same `Together` as the
    /// changes it reports.
    /// </summary>
    readonly Answers answers = new(server.Store);

    public async Task Serve(HttpContext context)
    {
        var body = new MemoryStream();
        await context.Request.Body.CopyToAsync(body);
        var trouble = server.Troubles.For(context.Request.Path);
        // The wait comes before anything is answered: a client that gives up meanwhile ends the
        // request here, with no rule run. A trouble that is only late has no reply of its own, and
        // the request is then answered as usual.
        if (trouble?.Late > 0)
            await Task.Delay(trouble.Late, context.RequestAborted);
        var reply = trouble?.Reply() ?? Answer(context.Request, body.ToArray());
        server.KeepCopy();
        context.Response.StatusCode = reply.Status;
        context.Response.ContentType = MessagePack;
        if (reply.Token is not null)
            context.Response.Headers.Authorization = "Bearer " + reply.Token;
        await Send(context, reply.Body);
    }

    static async Task Send(HttpContext context, byte[] body)
    {
        const int WorthPacking = 1000;
        if (body.Length < WorthPacking || !context.Request.Headers.AcceptEncoding.ToString().Contains("gzip"))
        {
            context.Response.ContentLength = body.Length;
            await context.Response.Body.WriteAsync(body);
            return;
        }
        // The packed length isn't known beforehand, so no Content-Length is set here. Disposing
        // the stream writes the end of the gzip data.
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
            return server.Store.Together(() => Answer(endpoint, request, body));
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
            server.Failed($"{request.Method} {request.Path}: {error}");
            return Reply.Failure(500, error.Message);
        }
    }

    Reply Answer(Endpoint endpoint, HttpRequest request, byte[] body)
    {
        var token = TokenOf(request);
        var user = token == "" ? null : server.Accounts.OwnerOfToken(token);
        // No token means a visitor, who gets through to open endpoints. A token that belongs to
        // nobody is refused even there.
        if (user is null && (token != "" || !rules.IsOpen(endpoint)))
            return Reply.Failure(401, "unknown token");
        if (!TryRead(endpoint, request, body, out var record))
            return Reply.Failure(400, "unreadable request");
        if (record is not GameProvisionRequest)
            CheckVersions(request);
        if (record is FixedDataLoadRequest load)
            return server.Tables.Find(load.RequestFixedDataType) is { } table
                ? new(200, table)
                : Reply.Failure(404, "no such table");
        if (endpoint.CheckHash)
            CheckDigest(request, body, user!);

        // A repetition gets the first reply back and no rule runs, so nothing is paid twice. A
        // refusal is thrown past `Keep`, so the same key may be tried again.
        var key = RepeatKey(endpoint, request, record, user);
        if (key is not null && answers.Find(key) is { } first)
            return Reply.Unpack(first);

        var answer = (ResponseBase)Activator.CreateInstance(endpoint.Response)!;
        var call = new Call(server, user, answer);
        rules.Apply(call, record, answer);
        LiveRewards.Gather(answer);
        // Packing turns the answer into bytes, so whatever is to reach the client must be in it by
        // now.
        var reply = new Reply(200, Wire.Pack(answer), call.NewToken);
        if (key is not null)
            answers.Keep(key, reply.Pack());
        return reply;
    }

    public static string TokenOf(HttpRequest request) =>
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
            // Text that doesn't parse, or a list with a gap, ends here and becomes a 400;
            // exceptions of other kinds go on to the outer `Answer` and become a 500.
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
        // The pattern matches exactly one value, so a request without the header isn't compared.
        if (request.Headers["FixedData-version"] is [var version] && version != server.Tables.Version.ToString())
            throw Outdated();
        if (request.Headers["AssetBundle-Manifest"] is [var hash] && hash != server.ManifestHash)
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
        var login = server.Store.Find<User>(id)?.LastLoginAt;
        var seconds = login is null ? "" : ((uint)new DateTimeOffset(login.Value).ToUnixTimeSeconds()).ToString();
        // Joins the body's Base64, the id and the login's Unix seconds with `_`. Body bytes 1, 2,
        // 3 from user 42, with a login 86400 seconds after the epoch, give `AQID_42_86400`. It
        // takes the bytes as they came, since packing the record again could give others.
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
        // User and path are part of the key, so the same token from someone else, or at another
        // endpoint, doesn't find this reply.
        return key == "" ? null : $"{user} {endpoint.Path} {key}";
    }
}
