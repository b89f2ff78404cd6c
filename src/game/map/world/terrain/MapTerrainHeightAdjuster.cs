/*
 * While the object is over water, each late frame casts against the terrain mask, lifts the object
 * to the height found, and then zeroes its local X and Z so that it stays centred on its parent.
 */
namespace Brevant;

/// <summary>Lifts its object onto the water below its parent.</summary>
public class MapTerrainHeightAdjuster : Component
{
    int m_Layer = GoogleMapManager.TerrainMask;

    public static MapTerrainHeightAdjuster Attach(SceneObject src) => src.Add<MapTerrainHeightAdjuster>();

    protected override void OnLateFrame()
    {
        if (
            !GoogleMapManager.IsHitWater(Transform.Position)
            || !GoogleMapManager.GetRayCastPosition(m_Layer, Transform.Position, out var surface)
        )
            return;
        Transform.Position = Transform.Position with { Y = surface.Y };
        Transform.LocalPosition = new(0, Transform.LocalPosition.Y, 0);
    }
}
