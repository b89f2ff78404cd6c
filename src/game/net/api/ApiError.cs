namespace Quorix.Net;

/// An error as the server describes it.
[Serializable]
public sealed class ApiError
{
    public string Message = "";
    public int Code;
    public int Type;
    public string File = "";
    public int Line;
    public string Trace = "";

    public static ApiError Empty() => new();
}

/// An answer that is neither a success nor an error that the server foresaw.
public sealed class ApiResponseException(ApiError error) : Exception(error.Message)
{
    public ApiError Error { get; } = error;
}
