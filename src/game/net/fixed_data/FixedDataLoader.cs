using System.Collections;
using Quorix;
using Quorix.FutureEx;
using Tidewell.Serialization.MessagePack;

namespace Brevant.Net;

/// <summary>Loads tables side by side. Those whose downloads fail together share one question to the player, and are tried again together.</summary>
sealed class FixedDataLoader : Component, IDisposable
{
    const float OfflineWait = 3;

    readonly List<Action> m_RetryHandles = [];
    FixedDataCache m_Cache;
    int m_Version;
    FixedDataPlatformType m_PlatformType;

    public static FixedDataLoader Create(
        int version,
        FixedDataPlatformType platformType,
        MessagePackFormatter formatter
    )
    {
        var loader = new SceneObject("FixedDataLoader").Add<FixedDataLoader>();
        loader.Object.KeepAcrossScenes();
        loader.m_Cache = new FixedDataCache(formatter);
        loader.m_Version = version;
        loader.m_PlatformType = platformType;
        return loader;
    }

    /// <summary>Loads a table. After `Dispose` the future stays open.</summary>
    public IFuture<FixedDataLoadResponse> Load(FixedDataSummary summary)
    {
        var future = new Future<FixedDataLoadResponse>();
        Run(LoadImpl(summary, future));
        return future;
    }

    public void Dispose()
    {
        if (!IsDestroyed)
            Object.Destroy();
    }

    IEnumerator LoadImpl(FixedDataSummary summary, Future<FixedDataLoadResponse> future)
    {
        var cached = Task.Run(() => m_Cache.TryRead(summary));
        yield return cached;
        if (cached.Result is not null)
        {
            future.Success(cached.Result);
            yield break;
        }

        using var request = new FixedDataRequest(m_Version, m_PlatformType, summary, AskForRetry);
        yield return request.Download();
        if (request.Data is null)
        {
            Fail(summary, future, request.Error!);
            yield break;
        }
        var decoding = Task.Run(() => m_Cache.WriteAndDeserialize(summary, request.Data));
        yield return WaitFor.Until(() => decoding.IsCompleted);
        if (decoding.IsCompletedSuccessfully)
            future.Success(decoding.Result);
        else
            Fail(summary, future, decoding.Exception!.InnerException!);
    }

    static void Fail(FixedDataSummary summary, Future<FixedDataLoadResponse> future, Exception error)
    {
        AppLog.Net.Error("FixedData Load Error {0}: {1}", summary.Type, error);
        future.Fail(error);
    }

    void AskForRetry(Action resume)
    {
        m_RetryHandles.Add(resume);
        if (m_RetryHandles.Count > 1)
            return;
        UIManager
            .I.OpenErrorConfirm(
                Device.IsOnline ? ErrorCode.FIXED_DATA_DOWNLOAD_ERROR : ErrorCode.FIXED_DATA_NETWORK_NOT_REACHABLE
            )
            .ObserveSuccess(isYes =>
            {
                if (IsDestroyed)
                    return;
                if (isYes)
                    Run(DoRetry());
                else
                    UIManager
                        .I.OpenSystemDialog("", MessageId.CommonData.ReturnToTitleDialogMessage)
                        .ObserveComplete(AppGameScene.ReturnTitle);
            });
    }

    IEnumerator DoRetry()
    {
        if (!Device.IsOnline)
            yield return WaitFor.RealSeconds(OfflineWait);
        var handles = m_RetryHandles.ToArray();
        m_RetryHandles.Clear();
        foreach (var resume in handles)
            resume();
    }
}
