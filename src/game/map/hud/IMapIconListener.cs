/*
 * Receives the names of places and roads that are to become labels in the world.
 */
namespace Brevant;

public interface IMapIconListener
{
    void CreateLabel(MapIconManager.CreateStructureLabelParam param);
    void CreateLabelRoad(MapIconManager.CreateRoadLabelParam param);
}
