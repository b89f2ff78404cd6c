namespace Brevant;

/// A town. It has its colour once the robot was there.
public class MapMiniMapIconCity : MapMiniMapIconCommon
{
    Image m_CityImage;

    /// Colour of towns that the robot hasn't seen.
    Color m_UnknownColor;

    public override void Setup(MiniMapIconManager.MiniMapIconParam param, MiniMapView view)
    {
        base.Setup(param, view);
        if (MiniMapIconManager.IsVisited(param.IconId))
            return;
        m_CityImage.Color = m_UnknownColor;
        SetTone(m_UnknownColor);
    }
}
