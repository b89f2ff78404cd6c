namespace Quorix.Net;

/// What the server says about a request that it refused or could not answer. The request layer knows what `Code` and `Type` mean.
[Serializable]
public class ApiError
{
    public string Message;
    public int Code;
    public int Type;
    public string File;
    public int Line;
    public string Trace;

    public static ApiError Empty() => new() { Message = "", File = "", Trace = "" };
}
