using System.Text;
using Brevant.Net;
using Quorix.Net;

namespace LocalServers.Game;

/// <summary>An HTTP answer: its status, its body and, after a login, a new token.</summary>
sealed record Reply(int Status, byte[] Body, string? Token = null)
{
    /// <summary>Packs it as the token's length, the token and the body.</summary>
    public byte[] Pack() => [(byte)(Token?.Length ?? 0), .. Encoding.ASCII.GetBytes(Token ?? ""), .. Body];

    public static Reply Unpack(byte[] packed) =>
        new(200, packed[(1 + packed[0])..], packed[0] == 0 ? null : Encoding.ASCII.GetString(packed, 1, packed[0]));

    /// <summary>The client shows the refusal and goes on as its type says.</summary>
    public static Reply Refused(Refusal refusal) => Error(422, refusal.Json, (int)refusal.Type, refusal.Code);

    public static Reply Failure(int status, string message) => Error(status, message, (int)ErrorType.Default, status);

    static Reply Error(int status, string message, int type, int code)
    {
        var error = ApiError.Empty();
        error.Message = message;
        error.Type = type;
        error.Code = code;
        return new(status, Wire.Pack(error));
    }
}
