namespace Quorix.Net;

/// The server's response. Without one the status is 0.
public sealed class ApiResponse
{
    public ApiRequest Request { get; }
    public int StatusCode { get; }
    public string StatusMessage { get; }
    public byte[] RawData { get; } = [];

    /// Time from sending the request to the last byte of the answer.
    public long ElapsedMilliseconds { get; }

    /// Names in lower case.
    public Dictionary<string, List<string>> Headers { get; } = [];

    /// Why there is no answer.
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

    /// An answer that stands in for the server's.
    public ApiResponse(ApiRequest request, int statusCode, byte[] body)
    {
        Request = request;
        StatusCode = statusCode;
        StatusMessage = "Mocked Response";
        RawData = body;
    }
}
