namespace Quorix.Net;

/// <summary>The server's response. Without one the status is 0.</summary>
public sealed class ApiResponse
{
    public ApiRequest Request { get; }
    public int StatusCode { get; }
    public string StatusMessage { get; }
    public byte[] RawData { get; } = [];

    /// <summary>Time from sending the request to the last byte of the answer.</summary>
    public long ElapsedMilliseconds { get; }

    /// <summary>Names in lower case.</summary>
    public Dictionary<string, List<string>> Headers { get; } = [];

    /// <summary>Why there is no answer.</summary>
    public string? Failure { get; }

    public bool IsSuccess => StatusCode is >= 200 and <= 299 or 304;
    public bool IsTimeout => StatusCode == 0;

    internal ApiResponse(ApiRequest request, WebCall call, long elapsedMilliseconds)
    {
        Request = request;
        StatusCode = call.Status;
        StatusMessage = call.Status == 0 ? "Timeout" : ((System.Net.HttpStatusCode)call.Status).ToString();
        Failure = call.Status == 0 ? call.Error : null;
        RawData = call.Answer.ToArray();
        ElapsedMilliseconds = elapsedMilliseconds;
        foreach (var (name, values) in call.Headers)
            Headers[name.ToLowerInvariant()] = [.. values];
    }

    /// <summary>An answer that stands in for the server's.</summary>
    public ApiResponse(ApiRequest request, int statusCode, byte[] body)
    {
        Request = request;
        StatusCode = statusCode;
        StatusMessage = "Mocked Response";
        RawData = body;
    }
}
