namespace Quorix.EventReport;

public enum ResultStatus
{
    LimitReached = 0,
    ServerError = 1,
    Success = 2,
    Empty = 3,
    NetworkError = 4,
    Unknown = 5,
}

/// <summary>The result of a report.</summary>
public readonly record struct Result(string Id, ResultStatus Status, string Message);

/// <summary>A service that collects reports of errors, bound in `ServiceLocator`.</summary>
public interface IReporter
{
    /// <summary>The attribute that says who the user is.</summary>
    string KeyUserId { get; }
    void SetGlobalAttribute(string key, object value);
    IFuture<Result> Send(Exception ex);
}

/// <summary>Reports to the bound service; without one the calls say so and do nothing.</summary>
public static class Reporter
{
    public static bool IsValid => Service is not null;
    static IReporter? Service => ServiceLocator<IReporter>.Instance;

    public static bool SetIdentifier(string userId) => IsValid && SetGlobalAttribute(Service!.KeyUserId, userId);

    public static bool SetGlobalAttribute(string key, object value)
    {
        Service?.SetGlobalAttribute(key, value);
        return IsValid;
    }

    public static IFuture<Result> Send(Exception ex)
    {
        if (Service is { } service)
            return service.Send(ex);
        var failed = new Future<Result>();
        failed.Fail(new InvalidOperationException("Reporter not found."));
        return failed;
    }
}
