using Brevant.Realtime;
using Quorix.Pelloma.Media;

namespace Brevant.Share;

/// <summary>The parts of an object that the live moves, identified by their names.</summary>
public class InstrumentChildTransformInformation : Component, IInstrumentCustomData, IChildTransformApplier
{
    List<Transform> m_transformLists = [];

    public IReadOnlyList<Transform> TransformLists => m_transformLists;

    /// <summary>Set only in a realtime game.</summary>
    public SyncChildTransformListData SyncData { get; private set; }

    protected override void OnCreated()
    {
        if (!GameSync.IsValid)
            return;
        SyncData = new SyncChildTransformListData { ChildTransformList = [] };
        foreach (var part in m_transformLists)
            part.Object.Add<SyncChildTransformHandler>().Bind(this);
    }
}
