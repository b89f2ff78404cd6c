/*
 * Sends requests to a running server and keeps what the answers say. The typed Send passes on to
 * the untyped one, which writes the headers, reads the answer, sets Error and Status, and lets
 * Learn update Told. Register takes a Token and then calls Login, which sets User; requests with a
 * digest need that User, so they come after a login.
 */
using System.Net;
using System.Net.Http.Headers;
using System.Security.Cryptography;
using System.Text;
using Brevant.Net;
using LocalServers.Game;
using Quorix.Net;
using Tidewell.Serialization.MessagePack;

namespace Tests.LocalServers;

/// <summary>A game reduced to its requests: the same records, serializer and headers.</summary>
sealed class ServerClient(string url) : IDisposable
{
    public static readonly MessagePackFormatter Formatter = new ApiOptions().Serializer;

    readonly HttpClient http = new();

    public string Token { get; set; } = "";
    public Dictionary<string, string> Headers { get; } = [];
    public ApiError? Error { get; private set; }
    public HttpStatusCode Status { get; private set; }
    public User? User { get; private set; }

    /// <summary>All that answers have said of the user's state, by kind and id.</summary>
    public Dictionary<string, object> Told { get; init; } = [];

    /// <summary>The answer, or null with `Error` set.</summary>
    public TRes? Send<TReq, TRes>(Api<TReq, TRes> api, string? key = null)
        where TReq : class, new()
        where TRes : class => (TRes?)Send(api, api.Method, api.Path, api.Param, typeof(TRes), key);

    public object? Send(object api, ApiMethod method, string path, object param, Type response, string? key = null)
    {
        using var request = new HttpRequestMessage(new HttpMethod(method.ToString().ToUpperInvariant()), url + path);
        // A GET carries its parameters in the address, the other methods as a serialized body.
        if (method == ApiMethod.Get)
            request.RequestUri = new Uri(url + path + "?" + QueryBuilder.Build(param));
        else
            request.Content = new ByteArrayContent(Formatter.Serialize(param.GetType(), param));
        request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", Token);
        // A caller who passes the same key twice repeats a request; without one each request gets
        // a key of its own.
        request.Headers.Add("Idempotency-Key", key ?? Guid.NewGuid().ToString());
        // The digest is made from the serialized parameters even for a GET, whose body stays
        // empty.
        if (api is IApiHashCheckable)
            request.Headers.Add("X-Exigns", Digest(Formatter.Serialize(param.GetType(), param)));
        foreach (var (name, value) in Headers)
            request.Headers.Add(name, value);

        using var answer = http.Send(request);
        using var body = new MemoryStream();
        answer.Content.ReadAsStream().CopyTo(body);
        // A refusal holds an ApiError instead of the response type, so the status decides how the
        // body is read. A later success sets Error back to null.
        Error = answer.IsSuccessStatusCode ? null : Formatter.Deserialize<ApiError>(body.ToArray());
        Status = answer.StatusCode;
        if (Error is not null)
            return null;
        var record = Formatter.Deserialize(response, body.ToArray());
        Learn((record as ResponseBase)?.UserDataSet, Told);
        return record;
    }

    /// <summary>Takes up the records of an answer, as the game does: the newest of each counts.</summary>
    public static void Learn(UserDataSet? news, Dictionary<string, object> told)
    {
        // A field holds either an array of records or a single one, which is wrapped to go the
        // same way; null adds nothing. The key joins type and id, so a later record replaces the
        // earlier one.
        foreach (var field in news is null ? [] : typeof(UserDataSet).GetFields())
        foreach (var record in field.GetValue(news) is { } value ? value as object[] ?? [value] : [])
            told[$"{record.GetType().Name} {UserState.IdOf(record)}"] = record;
    }

    /// <summary>A new user, signed in.</summary>
    public User Register(string name = "ためし")
    {
        Token = Send(new UserRegisterApi { Param = { Name = name } })?.Token
            ?? throw new InvalidOperationException(Error!.Message);
        return Login();
    }

    public User Login() => User = Send(new UserTopApi())!.LoginDataSet.User;

    /// <summary>Comes home and sees all that greets him there.</summary>
    public MyRoomTopResponse Visit()
    {
        var home = Send(new MyRoomTopApi { Param = { RoomNumber = 1 } })!;
        if (home.UserGiftMessage is { } letter)
            Send(
                new GiftMessagePlayApi { Param = { UserGiftMessageId = letter.UserGiftMessageId, FromPreview = true } }
            );
        if (home.UnreadNewsList is { Length: > 0 })
            Send(new NewsTopApi());
        // The ids come from the answer above, so home is returned as it was before its dialogs
        // were marked as read.
        string[] seen =
        [
            UserReadCommonDialogRequest.Rewards,
            UserReadCommonDialogRequest.Places,
            .. home.DialogList.Select(dialog => dialog.Id),
        ];
        Send(new UserReadCommonDialogApi { Param = { CommonDialogIds = seen } });
        return home;
    }

    string Digest(byte[] body)
    {
        // Whole seconds of the last login are part of the digest, so a new Login changes it for
        // the same body.
        var seconds = (uint)(User!.LastLoginAt.ToUniversalTime() - DateTime.UnixEpoch).TotalSeconds;
        return Convert.ToHexStringLower(
            SHA256.HashData(Encoding.UTF8.GetBytes($"{Convert.ToBase64String(body)}_{User.Id}_{seconds}"))
        );
    }

    public void Dispose() => http.Dispose();
}
