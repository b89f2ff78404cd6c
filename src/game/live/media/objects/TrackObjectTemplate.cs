using Brevant;
using Quorix.FutureEx;

namespace Quorix.Pelloma.Media;

/// The model of a stage object, held until it is disposed.
sealed class TrackObjectTemplate(string id) : IDisposable
{
    const string PathFormat = "Live/Track/Objects/{0}";

    IFuture<SceneObject>? m_Loading;
    IDisposable? m_UnloadHandle;

    /// None while it loads.
    public SceneObject? Value => m_Loading is { Succeeded: true } ? m_Loading.Value : null;
    public bool HasFailed => m_Loading is { Failed: true };

    /// Loads the template, unless that has begun already.
    public void Load()
    {
        if (m_Loading is not null)
            return;
        var context = ServiceLocator<IResourceLoader>.Instance!.Load<SceneObject>(string.Format(PathFormat, id));
        m_UnloadHandle = context.UnloadHandle();
        m_Loading = context.ManualHandling();
        m_Loading.ObserveFail(error => PellomaCommBase.Log.Error("{0}: {1}", id, error.Message));
    }

    /// Lets go of the template. It may be loaded again.
    public void Dispose()
    {
        m_Loading?.Dispose();
        m_UnloadHandle?.Dispose();
        m_Loading = null;
        m_UnloadHandle = null;
    }
}
