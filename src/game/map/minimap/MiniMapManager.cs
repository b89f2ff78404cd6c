using System.Collections;
using Brevant;

/// The folding map.
public partial class MiniMapManager : Component
{
    public IEnumerator Init(MapManager map)
    {
        yield break;
    }
}
