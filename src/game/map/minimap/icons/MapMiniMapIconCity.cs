namespace Brevant;

/// <summary>A town. Its icon is coloured once the robot has been there.</summary>
public class MapMiniMapIconCity : MapMiniMapIconCommon
{
    Image m_CityImage;

    /// <summary>Colour of towns where the robot hasn't been.</summary>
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
