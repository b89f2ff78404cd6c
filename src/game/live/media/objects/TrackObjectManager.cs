/*
 * Hands out stage objects by id, keeping one provider for each id. `Get` returns at once, and an
 * object without a model waits in the request list. `Update` has to run in each frame: it polls
 * that list, then advances the providers' unload timers and the transparency.
 */
using Quorix.SimpleEvent;

namespace Quorix.Pelloma.Media;

/// <summary>Creates stage objects immediately. Their models follow when they have loaded, at most one in each frame.</summary>
public sealed class TrackObjectManager(PellomaCommBase comm, IDispatcher? dispatcher)
{
    readonly Dictionary<string, TrackObjectProvider> m_Provider = [];
    readonly List<TrackObject> m_Request = [];
    readonly TransparentController m_Transparent = new();

    public IDispatcher? Dispatcher => dispatcher;

    public ITrackObject Get(string id, Transform parent)
    {
        if (!m_Provider.TryGetValue(id, out var provider))
            m_Provider.Add(id, provider = new TrackObjectProvider(id, comm.Transform, m_Transparent));
        var made = provider.CreateObject(parent);
        // Objects with their own model go to the front, so that the early return after a pooled
        // model doesn't hold them up.
        if (!made.HasInstance)
            m_Request.Insert(made.IsPoolObject ? m_Request.Count : 0, made);
        return made;
    }

    public void Update()
    {
        ProcessRequest();
        foreach (var provider in m_Provider.Values)
            provider.Update(Clock.Delta);
        m_Transparent.Update();
    }

    public void Release()
    {
        foreach (var provider in m_Provider.Values)
            provider.Dispose();
        m_Provider.Clear();
    }

    void ProcessRequest()
    {
        // The index moves only past requests that still wait; after a removal the next one slides
        // into the same place.
        for (var i = 0; i < m_Request.Count; )
        {
            var request = m_Request[i];
            if (!request.ProcessRequest())
            {
                i++;
                continue;
            }
            m_Request.RemoveAt(i);
            // Only a pooled object that got its model ends the pass. While `BlockLoading` is
            // locked, the pass goes on through the whole list.
            if (request is { IsPoolObject: true, HasInstance: true } && !comm.BlockLoading.IsLocked)
                return;
        }
    }
}
