using Brevant;
using Brevant.Net;

/// Areas where a boss stands for some hours.
public partial class MiniMapIconManager
{
    /// The map opens because of one: its sign appears while the player looks on.
    public void SetupLimitedNamedArea(TimeLimitedNamedAreaEventInfo info)
    {
        if (info.TimeLimitedNamedAreaForMiniMap is { } area)
            FocusIcon(area.LatLng);
        m_IsLimitedNamedAreaRelease = true;
    }

    void OnClickDungeonIcon(MapIconManager.IconParam icon) => OnClickIcon(icon);
}
