using Brevant.Share;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>The ladder on the stage. It fades together with all its branches when the camera comes near, whichever of them loaded first.</summary>
public class AmidaTree : Component
{
    IDispatcher? m_Dispatcher;
    ObjectDistanceTransparent? m_Transparent;

    public enum ReceiveEvent
    {
        AddBranch = 0,
        RemoveBranch = 1,
    }

    protected override void OnFirstFrame()
    {
        m_Dispatcher = Object.GetInParents<InstrumentTrack>()?.Dispatcher;
        m_Dispatcher?.Bind(this);
        m_Transparent = Object.GetInParents<ObjectDistanceTransparent>();
        m_Dispatcher?.Dispatch(AmidaBranch.ReceiveEvent.SetToTree);
    }

    [EventHandler(ReceiveEvent.AddBranch)]
    void AddBranch(AmidaBranch branch) => m_Transparent?.AddTransparent(branch.Object);

    [EventHandler(ReceiveEvent.RemoveBranch)]
    void RemoveBranch(AmidaBranch branch) => m_Transparent?.RemoveTransparent(branch.Object);
}

/// <summary>A branch of the ladder on the stage.</summary>
public class AmidaBranch : Component
{
    IDispatcher? m_Dispatcher;

    public enum ReceiveEvent
    {
        SetToTree = 0,
    }

    protected override void OnFirstFrame()
    {
        m_Dispatcher = Object.GetInParents<InstrumentTrack>()?.Dispatcher;
        m_Dispatcher?.Bind(this);
        SetToTree();
    }

    [EventHandler(ReceiveEvent.SetToTree)]
    void SetToTree() => m_Dispatcher?.Dispatch(AmidaTree.ReceiveEvent.AddBranch, this);

    protected override void OnDestroyed() => m_Dispatcher?.Dispatch(AmidaTree.ReceiveEvent.RemoveBranch, this);
}
