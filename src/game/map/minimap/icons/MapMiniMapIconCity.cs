namespace Brevant;

/// <summary>A town. It has its colour once the robot was there.</summary>
public class MapMiniMapIconCity : MapMiniMapIconCommon
{
    Image m_CityImage;

    /// <summary>Colour of towns that the robot hasn't seen.</summary>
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
