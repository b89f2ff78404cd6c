namespace Brevant;

/// <summary>Makes names and signs in the world, but none twice.</summary>
public interface IMapIconListener
{
    void CreateLabel(MapIconManager.CreateStructureLabelParam param);
    void CreateLabelRoad(MapIconManager.CreateRoadLabelParam param);

    /// <summary>Makes the sign of a post box, or moves the one that is there.</summary>
    void CreateIcon(MapIconManager.IconParam param);
    void CreateIconName(MapIconManager.CreateLabelParam param);
    void CreateBoxIconName(MapIconManager.CreateLabelParam param);
    void DestroyIcon(string iconId);
    void DestroyIconName(string placeId);
    void DestroyBoxIconName(string placeId);
}
