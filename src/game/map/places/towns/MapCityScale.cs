using Brevant;

/// <summary>Stretches the model of a town that was built for tiles of another size.</summary>
public class MapCityScale : Component
{
    Vector3 m_CreateTerrainSize = Vector3.One;

    public void UpdateScale(Vector3 terrainSize) =>
        Transform.LocalScale = new(
            terrainSize.X / m_CreateTerrainSize.X,
            Transform.LocalScale.Y,
            terrainSize.Z / m_CreateTerrainSize.Z
        );
}
