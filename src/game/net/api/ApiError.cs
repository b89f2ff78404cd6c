namespace Quorix.Net;

/// <summary>An error as the server describes it.</summary>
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

/// <summary>An answer that is neither a success nor an error that the server foresaw.</summary>
public sealed class ApiResponseException(ApiError error) : Exception(error.Message)
{
    public ApiError Error { get; } = error;
}
