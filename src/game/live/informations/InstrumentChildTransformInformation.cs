namespace Brevant.Share;

/// Parts of a thing that the live moves, by their names.
public class InstrumentChildTransformInformation : Component, IInstrumentCustomData
{
    List<Transform> m_transformLists = [];

    public IReadOnlyList<Transform> TransformLists => m_transformLists;
}
