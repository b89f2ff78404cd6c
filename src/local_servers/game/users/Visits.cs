using System.Net.Http.Headers;
using Brevant.Net;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace LocalServers.Game;

/// <summary>What a game asks before it plays on the servers of another one, and their answers.</summary>
public static class Visits
{
    const string Town = "/town",
        Friends = "/friends";

    /// <summary>A friend who comes for the first time gets all that he has lived through, which a busy machine takes its time for.</summary>
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(40);

    internal static void Answer(GameServer server, IEndpointRouteBuilder routes)
    {
        routes.MapGet(Town, () => server.Store.Together(() => server.Accounts.Town));
        routes.MapGet(Friends, (HttpRequest request) =>
            NameOf(server, Requests.TokenOf(request)) is { } name ? Results.Text(name) : Results.NotFound()
        );
        routes.MapPost(Friends, (HttpRequest request, string name) =>
            Texts.Fault(TextValidationType.UserName, name) is { } fault
                ? Results.Text(fault, statusCode: StatusCodes.Status400BadRequest)
                : Results.Text(server.SignInFriend(name, Requests.TokenOf(request)))
        );
    }

    /// <summary>The name of these servers' accounts, which stays the same when their address changes. Null where another kind of server answers.</summary>
    public static string? TownAt(string url) =>
        Ask(HttpMethod.Get, url + Town) is (true, { Length: Accounts.TownLength } town) ? town : null;

    /// <summary>Whose token it is; null when it is nobody's. Whoever hasn't told his name yet has an empty one.</summary>
    public static string? NameAt(string url, string token) =>
        Ask(HttpMethod.Get, url + Friends, token) is (true, var name) ? name : null;

    /// <summary>Gives the token of somebody of this name who knows the town as ひなた does. Whoever has one that is valid keeps it.</summary>
    public static string SignInFriend(string url, string name, string token = "") =>
        Ask(HttpMethod.Post, $"{url}{Friends}?name={Uri.EscapeDataString(name)}", token) is var (isDone, text) && isDone
            ? text
            : throw new HttpRequestException($"{name}: {text}");

    static (bool IsDone, string Text) Ask(HttpMethod method, string url, string token = "")
    {
        using var client = new HttpClient { Timeout = Patience };
        using var request = new HttpRequestMessage(method, url);
        request.Headers.Authorization = new AuthenticationHeaderValue("Bearer", token);
        try
        {
            using var answer = client.Send(request);
            return (answer.IsSuccessStatusCode, new StreamReader(answer.Content.ReadAsStream()).ReadToEnd());
        }
        catch (Exception error) when (error is HttpRequestException or TaskCanceledException)
        {
            throw new HttpRequestException(
                $"nobody answers at {url}: a game can be joined as long as it runs, and only on its own machine",
                error
            );
        }
    }

    static string? NameOf(GameServer server, string token) =>
        server.Store.Together(() =>
            server.Accounts.OwnerOfToken(token) is { } user ? server.Store.Find<User>(user)?.Name : null
        );
}
