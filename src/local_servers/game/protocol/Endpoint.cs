/*
 * Looks up what a path and an HTTP method stand for, by turning the path into class names, reading
 * the matching API class through reflection and keeping the result for later requests.
 */
using System.Collections.Concurrent;
using Brevant.Net;
using Quorix.Net;

namespace LocalServers.Game;

/// <summary>An address of the game server, as the game's own endpoint class describes it.</summary>
sealed record Endpoint(ApiMethod Method, string Path, bool Authorize, bool CheckHash, Type Request, Type Response)
{
    static readonly ConcurrentDictionary<string, Endpoint> Known = [];

    public static Endpoint? Find(string method, string path)
    {
        // A path that leads to no class isn't kept, so made-up paths don't fill the dictionary.
        if (!Known.TryGetValue(path, out var endpoint) && Read(path) is { } read)
            endpoint = Known[path] = read;
        return string.Equals(endpoint?.Method.ToString(), method, StringComparison.OrdinalIgnoreCase) ? endpoint : null;
    }

    /// <summary>An endpoint's class bears the name of its path.</summary>
    static Endpoint? Read(string path)
    {
        // `/api/live-game/start` becomes `LiveGameStart`, and so `LiveGameStartApi`,
        // `LiveGameStartRequest` and `LiveGameStartResponse`.
        var words = path.Replace("pel-loma", "pelloma").Split('/', '-').Where(word => word is not ("" or "api"));
        var name = string.Concat(words.Select(word => char.ToUpperInvariant(word[0]) + word[1..]));
        if (typeof(ResponseBase).Assembly.GetType($"Brevant.Net.{name}Api") is not { } type)
            return null;
        var api = Activator.CreateInstance(type);
        T Field<T>(string field) => (T)type.GetField(field)!.GetValue(api)!;
        // Different paths can give one name, as `live/game` and `live-game` do; only the class's
        // own spelling counts.
        if (Field<string>("Path") != path)
            return null;
        return new(
            Field<ApiMethod>("Method"),
            path,
            Field<bool>("Authorize"),
            api is IApiHashCheckable,
            Record("Request"),
            Record("Response")
        );

        Type Record(string kind) => type.Assembly.GetType($"Brevant.Net.{name}{kind}")!;
    }
}
