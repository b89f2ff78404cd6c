using Brevant;
using Quorix.FutureEx;

namespace Quorix.Pelloma.Media;

/// <summary>The model of a stage object, held until it is disposed.</summary>
sealed class TrackObjectTemplate(string id) : IDisposable
{
    const string PathFormat = "Live/Track/Objects/{0}";

    IFuture<SceneObject>? m_Loading;
    IDisposable? m_UnloadHandle;

    /// <summary>None while it loads.</summary>
    public SceneObject? Value => m_Loading is { Succeeded: true } ? m_Loading.Value : null;
    public bool HasFailed => m_Loading is { Failed: true };

    /// <summary>Loads the template, unless that has begun already.</summary>
    public void Load()
    {
        if (m_Loading is not null)
            return;
        var context = ServiceLocator<IResourceLoader>.Instance!.Load<SceneObject>(string.Format(PathFormat, id));
        m_UnloadHandle = context.UnloadHandle();
        m_Loading = context.ManualHandling();
        m_Loading.ObserveFail(error => PellomaCommBase.Log.Error("{0}: {1}", id, error.Message));
    }

    /// <summary>Lets go of the template. It may be loaded again.</summary>
    public void Dispose()
    {
        m_Loading?.Dispose();
        m_UnloadHandle?.Dispose();
        m_Loading = null;
        m_UnloadHandle = null;
    }
}
