using System.Collections;
using Brevant.Net;
using Quorix.FutureEx;
using Quorix.Net;
using Quorix.Pelloma.Media;

namespace Brevant;

/// <summary>Something that the heartbeat manager repeats while it is started.</summary>
public interface IHeartbeatContext
{
    void Start();
    void Stop();
    void Update();
}

/// <summary>Beats after so many real seconds, whatever the game's time scale.</summary>
public abstract class HeartbeatInvoker(float interval) : IHeartbeatContext
{
    protected float m_interval = interval;
    bool m_isPlay;
    float m_timer;

    public virtual void Start() => m_isPlay = true;

    /// <summary>The time that has run so far is kept.</summary>
    public virtual void Stop() => m_isPlay = false;

    public virtual void Update()
    {
        if (!m_isPlay)
            return;
        m_timer += Clock.RealDelta;
        if (m_timer <= m_interval)
            return;
        Invoke();
        m_timer = 0;
    }

    protected abstract void Invoke();
}

/// <summary>Sends a request with each beat. The answer says when the next one is due; after a failure, which the player doesn't see, the beats go on.</summary>
public class RequestHeartbeatInvoker<TApi, TRequest, TResponse>(Action<TApi>? onPreRequest, float interval)
    : HeartbeatInvoker(interval)
    where TApi : Api<TRequest, TResponse>, new()
    where TRequest : class, new()
    where TResponse : ResponseBase, IHeartbeatableResponse
{
    protected override void Invoke()
    {
        Stop();
        var api = new TApi { IgnoreError = true };
        onPreRequest?.Invoke(api);
        api.OnSuccess += response => m_interval = response.Interval;
        api.WhenOver(Start);
        NetworkManager.I.Request(api, false);
    }
}

/// <summary>Frees what nobody uses any more, during long lives.</summary>
public class UnloadAssetsHeartbeatInvoker(float interval = UnloadAssetsHeartbeatInvoker.DefaultInterval)
    : HeartbeatInvoker(interval)
{
    public const float DefaultInterval = 180;

    readonly SceneHandler m_sceneHandler = SceneHandler.LoadOrCreate();

    protected override void Invoke()
    {
        Stop();
        HeartbeatManager.I.Run(Unload());
    }

    IEnumerator Unload()
    {
        // Assets of a stage that still loads aren't used yet, and would be freed.
        if (m_sceneHandler.Loading is { } loading)
            yield return loading.WaitForCompletion();
        yield return BuiltIn.FreeUnused();
        Start();
    }
}
