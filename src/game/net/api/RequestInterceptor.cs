namespace Quorix.Net;

/// <summary>A response that replaces the server's.</summary>
public sealed class ApiResponseMock(int statusCode, ApiError? apiError = null)
{
    public int StatusCode { get; } = statusCode;
    public ApiError ApiError { get; } = apiError ?? new ApiError { Message = "Default Mock Message" };

    public static ApiResponseMock Error(ApiError? error = null) => new(422, error);

    public static ApiResponseMock Exception(ApiError? error = null) => new(500, error);
}

/// <summary>Answers requests in debug builds, to try how errors are shown.</summary>
public abstract class RequestInterceptor
{
    /// <summary>Returns null to let the request go to the server.</summary>
    public virtual ApiResponseMock? Intercept(ApiRequest request) => null;
}

/// <summary>Answers the next few requests whose address contains a text.</summary>
public sealed class UrlMatchInterceptor(string match, ApiResponseMock mock, int times) : RequestInterceptor
{
    int times = times;

    public UrlMatchInterceptor(ApiResponseMock mock, int times)
        : this("", mock, times) { }

    public override ApiResponseMock? Intercept(ApiRequest request)
    {
        if (times < 1 || !IsMatch(request.Uri))
            return null;
        times--;
        return mock;
    }

    public bool IsMatch(Uri url) => url.ToString().Contains(match);
}
