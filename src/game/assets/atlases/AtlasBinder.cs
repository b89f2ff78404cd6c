using Brevant.UI;
using Quorix;

namespace Brevant;

/// <summary>Gives screens the atlases that they ask for. Screens wait for it before they show themselves.</summary>
public sealed class AtlasBinder : IAtlasBinder, IDisposable
{
    readonly List<AtlasBindRequest> m_Requests = [];
    readonly Queue<Future<bool>> m_BindingComplete = [];

    public AtlasBinder() => BindingYieldInstruction = WaitFor.While(() => IsBinding);

    public bool IsBinding => m_Requests.Count > 0 || AtlasRequestHandler.HasRequest;

    /// <summary>Lets a task wait until no atlas is missing.</summary>
    public IWait BindingYieldInstruction { get; }

    /// <summary>Succeeds once nothing is missing.</summary>
    public IFuture<bool> Completed
    {
        get
        {
            var future = new Future<bool>();
            if (m_Requests.Count == 0)
                future.Success(true);
            else
                m_BindingComplete.Enqueue(future);
            return future;
        }
    }

    void IAtlasBinder.Bind(string tag, Action<SpriteAtlas> callback) =>
        m_Requests.Add(new AtlasBindRequest(tag, callback));

    /// <summary>Called in each frame.</summary>
    public void Update()
    {
        AtlasRequestHandler.DoBind(this);
        for (var i = 0; i < m_Requests.Count; i++)
            m_Requests[i].Request();
        m_Requests.RemoveAll(static request => request.Succeeded);
        if (m_Requests.Count > 0)
            return;
        while (m_BindingComplete.TryDequeue(out var future))
            future.Success(true);
    }

    public void Dispose()
    {
        foreach (var request in m_Requests)
            request.Dispose();
        m_Requests.Clear();
    }
}
