/*
 * Wraps a step-counting service behind static calls that are harmless before `Initialize` and
 * after `Dispose`: the state properties then read false or 0, and requests are answered at once.
 * Commands go from `NativeHealthManager` to the `IPlatformHealthCare` it holds, and answers come
 * back through `OnAuthorized` and `OnResponseStepCount`, which the platform object calls. Step
 * questions are put to the platform one by one, so an answer needs no identifier: it belongs to
 * the callback stored at that moment. `AndroidHealthCare` reports itself as unavailable, so with
 * it step requests end in the manager and don't reach the platform.
 */
namespace Brevant.Plugins;

/// <summary>Counts the player's steps, where the device does. One question is under way at a time; others wait for it.</summary>
public static class NativeHealthManager
{
    static IPlatformHealthCare? platformHealthCare;
    static Action<bool>? authorizeCallback;
    /// <summary>
    /// Besides holding the callback, this marks that a question is under way: while it isn't null,
    /// new requests go into the queue.
    /// </summary>
    static Action<int, long>? requestStepCountCallback;
    static Queue<RequestParameter>? requestStepCountList;

    sealed record RequestParameter(long StartTime, long EndTime, Action<int, long> Callback);

    public static bool IsInitialized => platformHealthCare is { IsInitialized: true };
    public static bool IsAvailable => IsInitialized && platformHealthCare!.IsAvailable;
    public static bool IsAuthorized => IsInitialized && platformHealthCare!.IsAuthorized;
    public static bool IsRunning => IsInitialized && platformHealthCare!.IsRunning;
    public static long StartTime => IsInitialized ? platformHealthCare!.StartTime : 0;
    public static int CurrentStepCount => IsInitialized ? platformHealthCare!.StepCount : 0;
    public static bool GetFitPackageInstalled => IsAvailable;

    public static void Initialize() => Initialize(new AndroidHealthCare());

    internal static void Initialize(IPlatformHealthCare platform)
    {
        // A second call keeps the first platform object, and with it the questions that are
        // waiting.
        if (platformHealthCare is not null)
            return;
        platformHealthCare = platform;
        platformHealthCare.Initialize();
        requestStepCountList = [];
    }

    public static void Dispose()
    {
        if (platformHealthCare is null)
            return;
        // `Stop` has to come first, because it works through the platform object that is dropped
        // below.
        Stop();
        platformHealthCare.Dispose();
        platformHealthCare = null;
        requestStepCountList = null;
    }

    public static void Start()
    {
        if (IsAvailable && !IsRunning)
            platformHealthCare!.Start();
    }

    public static void Stop()
    {
        if (IsAvailable && IsRunning)
            platformHealthCare!.Stop();
    }

    public static void Restart()
    {
        if (IsAvailable && IsRunning)
            platformHealthCare!.Restart();
    }

    public static void RequestAuthorization(Action<bool> callback)
    {
        if (!IsInitialized)
        {
            callback(false);
            return;
        }
        // The callback is stored before the platform is asked, since `AndroidHealthCare` answers
        // from inside the call. The other way round, its answer would find no callback.
        authorizeCallback = callback;
        platformHealthCare!.RequestAuthorization();
    }

    public static void OnAuthorized(bool result)
    {
        var callback = authorizeCallback;
        // Cleared before the call, so that a callback that asks for authorization again doesn't
        // have its new callback wiped. A repeated answer finds null and does nothing.
        authorizeCallback = null;
        callback?.Invoke(result);
    }

    /// <summary>Calls back with the steps between two times, and the time of the answer; (0, 0) at once where nothing counts.</summary>
    public static void RequestStepCount(long startTime, long endTime, Action<int, long> callback)
    {
        if (!IsAvailable)
            callback(0, 0);
        else if (requestStepCountCallback is not null)
            requestStepCountList?.Enqueue(new RequestParameter(startTime, endTime, callback));
        else
        {
            // Stored first for the same reason as in `RequestAuthorization`: a platform may answer
            // before its method returns.
            requestStepCountCallback = callback;
            platformHealthCare!.RequestStepCount(startTime, endTime);
        }
    }

    public static void OnResponseStepCount(int result, long timestamp)
    {
        // A request from inside the callback waits for its turn.
        requestStepCountCallback?.Invoke(result, timestamp);
        // Cleared after the callback has run, which is what sends requests made inside it to the
        // queue. It must be null before the next line, or `RequestStepCount` would put the
        // dequeued question back at the end instead of asking it.
        requestStepCountCallback = null;
        // With A under way and B and C waiting, A's answer starts B, and C stays until B is
        // answered. A question asked inside A's callback stands behind C. The queue is null if
        // that callback disposed the manager.
        if (requestStepCountList is not null && requestStepCountList.TryDequeue(out var next))
            RequestStepCount(next.StartTime, next.EndTime, next.Callback);
    }
}

public interface IPlatformHealthCare
{
    bool IsInitialized { get; }
    bool IsAvailable { get; }
    bool IsAuthorized { get; }
    bool IsRunning { get; }
    long StartTime { get; }
    int StepCount { get; }
    void Initialize();
    void Dispose();
    void RequestAuthorization();
    void Start();
    void Restart();
    void Stop();
    void RequestStepCount(long startTime, long endTime);
}

/// <summary>Counts no steps: this phone has no such service for the game.</summary>
public sealed class AndroidHealthCare : IPlatformHealthCare
{
    public bool IsInitialized { get; private set; }
    public bool IsAvailable => false;
    public bool IsAuthorized => true;
    public bool IsRunning { get; private set; }
    public long StartTime => 0;
    public int StepCount => 0;

    public void Initialize() => IsInitialized = true;

    public void Dispose() => IsInitialized = false;

    /// <summary>
    /// Answers true before returning, so the caller's callback runs inside its own
    /// `RequestAuthorization` call.
    /// </summary>
    public void RequestAuthorization() => NativeHealthManager.OnAuthorized(true);

    public void Start() => IsRunning = true;

    public void Restart() { }

    public void Stop() => IsRunning = false;

    /// <summary>
    /// Gives 0 steps with the present time in Unix seconds, whatever span was asked for.
    /// </summary>
    public void RequestStepCount(long startTime, long endTime) =>
        NativeHealthManager.OnResponseStepCount(0, DateTimeOffset.UtcNow.ToUnixTimeSeconds());
}
