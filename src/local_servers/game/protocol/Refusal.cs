using System.Text.Json;
using Brevant.Net;

namespace LocalServers.Game;

/// <summary>Thrown when a request is refused, with a message for the player. Nothing that the request changed is saved. Without a title the dialog has a general one.</summary>
sealed class Refusal(ErrorType type, string message, int code = 0, string title = "") : Exception(message)
{
    public ErrorType Type => type;
    public int Code => code;

    /// <summary>The JSON that the client's dialog reads. The misspelt field is the one that it expects.</summary>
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
