/*
 * Decides whether a failed request is loaded again, silently or after asking. Retry holds the
 * limits and the test for retryable errors. RetryController.ScheduleRetry first uses up a
 * request's automatic attempts, then parks it in m_Retries until Answer reloads or fails all that
 * wait. Reload starts a new request, and Inherit links its outcome to the loadings of the old one.
 */
namespace Quorix.AssetBundles;

/// <summary>Retries of failed bundles: how often they are automatic, and how often somebody is asked.</summary>
public sealed class Retry
{
    public readonly int AutoMax;

    /// <summary>How often somebody is asked over the loader's whole life.</summary>
    public readonly int InterceptMax;
    public readonly Action<Exception, Action<bool>>? Interception;
    /// <summary>
    /// Replaced as a whole by Retryable; an error that isn't an AssetBundleLoaderException fails
    /// the default test.
    /// </summary>
    public Func<Exception?, bool> RetryableFunc { get; private set; } =
        error => error is AssetBundleLoaderException { IsRetryable: true };

    Retry(int autoMax, int interceptMax, Action<Exception, Action<bool>>? interception)
    {
        AutoMax = autoMax;
        InterceptMax = interceptMax;
        Interception = interception;
    }

    public static Retry None => new(0, 0, null);

    public static Retry Auto(int max) => new(max, 0, null);

    public static Retry Intercept(int max, Action<Exception, Action<bool>> interception) => new(0, max, interception);

    public static Retry Intercept(int max, Action<Action<bool>> interception) =>
        Intercept(max, (_, answer) => interception(answer));

    public static Retry AutoAndIntercept(int autoMax, int interceptMax, Action<Exception, Action<bool>> interception) =>
        new(autoMax, interceptMax, interception);

    public static Retry AutoAndIntercept(int autoMax, int interceptMax, Action<Action<bool>> interception) =>
        AutoAndIntercept(autoMax, interceptMax, (_, answer) => interception(answer));

    public Retry Retryable(Func<Exception?, bool> func)
    {
        RetryableFunc = func;
        return this;
    }
}

/// <summary>Takes failed requests and loads them again; several that fail together share one question.</summary>
public sealed class RetryController(AssetBundleLoaderImpl loader, Retry config)
{
    readonly AssetBundleLoaderImpl m_Loader = loader;
    readonly Retry m_Config = config;
    readonly List<RequestInfo> m_Retries = [];
    int m_InterceptCurrent;
    bool m_Noticed;

    /// <summary>Returns true when it will retry the request.</summary>
    public bool ScheduleRetry(AssetBundleLoaderException exception, RequestInfo info)
    {
        if (!m_Config.RetryableFunc(exception))
            return false;
        // With AutoMax 2, requests with counts 0 and 1 are reloaded as 1 and 2; the next failure
        // goes on to the question.
        if (info.AutoRetryCount < m_Config.AutoMax)
        {
            Reload(info, info.AutoRetryCount + 1);
            return true;
        }
        if (m_Config.Interception is null || m_InterceptCurrent >= m_Config.InterceptMax)
            return false;
        m_Retries.Add(info);
        // A question is already open, and its answer will settle this request too.
        if (m_Noticed)
            return true;
        // Set before asking, since the answer may come during the call and resets it.
        m_Noticed = true;
        m_Config.Interception(exception, retry => Answer(retry, exception));
        return true;
    }

    /// <summary>
    /// A refusal fails all waiting requests with the exception that raised the question, not with
    /// their own.
    /// </summary>
    void Answer(bool retry, AssetBundleLoaderException exception)
    {
        m_Noticed = false;
        // Only a yes counts against InterceptMax, and only once however many requests wait.
        if (retry)
            m_InterceptCurrent++;
        // Copied and emptied first, because a reload that fails at once may add to m_Retries
        // during the loop.
        RequestInfo[] waiting = [.. m_Retries];
        m_Retries.Clear();
        foreach (var info in waiting)
            if (retry)
                Reload(info, 0);
            else
                info.ForceFail(exception);
    }

    void Reload(RequestInfo info, int autoRetryCount) =>
        Inherit(info, m_Loader.LoadImpl(info.IsManifest, info.Name, info.Priority, autoRetryCount));

    /// <summary>Passes the new request's outcome to all who waited for the old one, each with a handle of its own.</summary>
    static void Inherit(RequestInfo old, BundleLoading loading)
    {
        var results = old.GetAllLoadings();
        loading.Observe(
            (holder, error) =>
            {
                // Duplicate adds a reference for each waiter, so one releasing its handle doesn't
                // take the bundle from the others.
                foreach (var result in results)
                    if (error is not null)
                        result.Fail(error);
                    else
                        result.Success(holder.GetRoot().Duplicate());
            }
        );
    }
}
