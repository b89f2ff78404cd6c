namespace Brevant;

/// <summary>Creates names and signs in the world, and none of them twice.</summary>
public interface IMapIconListener
{
    void CreateLabel(MapIconManager.CreateStructureLabelParam param);
    void CreateLabelRoad(MapIconManager.CreateRoadLabelParam param);

    /// <summary>Creates the sign of a post box, or moves the existing one.</summary>
    void CreateIcon(MapIconManager.IconParam param);
    void CreateIconName(MapIconManager.CreateLabelParam param);
    void CreateBoxIconName(MapIconManager.CreateLabelParam param);
    void DestroyIcon(string iconId);
    void DestroyIconName(string placeId);
    void DestroyBoxIconName(string placeId);
}
