using System.Text.Json;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>The server says no, in words for the player. Nothing of the request is kept. Without a title the dialog asks for attention by itself.</summary>
sealed class Refusal(ErrorType type, string message, int code = 0, string title = "") : Exception(message)
{
    public ErrorType Type => type;
    public int Code => code;

    /// <summary>The text that the client's dialog reads; it calls the title so.</summary>
    public string Json =>
        JsonSerializer.Serialize(
            new
            {
                titie = title,
                message = Message,
                code,
            }
        );
}
