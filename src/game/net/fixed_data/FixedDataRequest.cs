using System.Collections;
using Quorix.Net;

namespace Brevant.Net;

/// <summary>The download of one table. After a failure it asks, waits, and tries again.</summary>
sealed class FixedDataRequest(
    int version,
    FixedDataPlatformType platformType,
    FixedDataSummary summary,
    Action<Action> askForRetry
) : IDisposable
{
    /// <summary>Seconds without any progress.</summary>
    const float StallLimit = 15;
    const int MostRetries = 5;

    WebCall? m_Request;
    int m_RetryCount;

    /// <summary>The body as the server announced it, or none.</summary>
    public byte[]? Data { get; private set; }
    public Exception? Error { get; private set; }

    public IEnumerator Download()
    {
        while (true)
        {
            m_Request = Send();
            yield return WaitForEnd(m_Request);
            if (Data is not null || m_RetryCount >= MostRetries)
                yield break;

            // Tries without a network don't count.
            if (Device.IsOnline)
                m_RetryCount++;
            yield return WaitFor.Callback(askForRetry);
        }
    }

    public void Dispose() => m_Request?.Abort();

    WebCall Send()
    {
        var api = new FixedDataLoadApi
        {
            Param =
            {
                FixedDataPlatformType = platformType,
                FixedDataVersion = version,
                RequestFixedDataType = summary.Type,
            },
        };
        var call = new WebCall($"{ServerSetting.FixedDataBaseUrl}{api.Path}?{QueryBuilder.Build(api.Param)}");
        call.SetHeader("Accept", "application/msgpack");
        call.SetHeader("User-Agent", UserAgent.Value);
        return call.Send();
    }

    IEnumerator WaitForEnd(WebCall call)
    {
        var (progress, stalled) = (0f, 0f);
        while (!call.IsDone)
        {
            stalled = call.Progress == progress ? stalled + Clock.Delta : 0;
            progress = call.Progress;
            if (stalled > StallLimit)
            {
                call.Abort();
                Error = new TimeoutException("WebRequest Manual Timeout");
                yield break;
            }
            yield return null;
        }
        if (call.Error is not null)
            Error = new IOException("WebRequest Download Error: " + call.Error);
        else if (FixedDataCache.IsIntact(summary, call.Answer.ToArray()))
            Data = call.Answer.ToArray();
        else
            Error = new InvalidDataException("the table isn't what the server announced");
    }
}
