/// <summary>Where the sign hangs in the world, and the camera that it faces.</summary>
public record MapEnemyFirstEncountIconParam(Vector3 IconPos, Transform MainCameraTrans);

/// <summary>The sign over an enemy whom the player has never freed.</summary>
public class MapEnemyFirstEncountIcon : MapBillboard
{
    public const string AssetPath = "Prefabs/MapEnemyFirstEncountIcon";

    public static void Attach(SceneObject icon, MapEnemyFirstEncountIconParam param)
    {
        Attach<MapEnemyFirstEncountIcon>(icon, param.MainCameraTrans);
        icon.Transform.Position = param.IconPos;
    }
}
