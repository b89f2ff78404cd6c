namespace Brevant;

// The land beyond the tiles.
public partial class GoogleMapManager
{
    void MakeDistantView() { }

    void SetDistantViewVisible(bool isVisible) { }

    void ApplyDistantView(MapGroundData data) { }
}
