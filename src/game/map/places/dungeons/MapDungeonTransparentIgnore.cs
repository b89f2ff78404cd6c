namespace Brevant;

/// <summary>Marks a thing in a dungeon that stays where it is, also before the camera.</summary>
public class MapDungeonTransparentIgnore : Component
{
    public static bool IsIgnoreObject(SceneObject thing) => thing.Get<MapDungeonTransparentIgnore>() is not null;
}
