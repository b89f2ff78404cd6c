namespace Brevant;

// The land beyond the tiles.
public partial class GoogleMapManager
{
    /// <summary>Seconds between two looks at the far land.</summary>
    const float DistantMoveInterval = 5;

    DistantView m_DistantView;

    void MakeDistantView()
    {
        m_DistantView = new SceneObject("MapDistantView", Object.Parent).Add<DistantView>();
        m_DistantView.Setup(m_Param.MainCamera, DistantMoveInterval, this);
    }

    void SetDistantViewVisible(bool isVisible) => m_DistantView.SetVisible(isVisible);

    void ApplyDistantView(MapGroundData data) => m_DistantView.SetData(data.ShadeColor, data.WaterFarColor);
}
