using Brevant;
using Quorix.SimpleEvent;

/// <summary>What the enemies need of the map. The opening has no map, so most optional ones are missing there.</summary>
public class MapEnemyManagerParam
{
    public required IDispatcher Dispatcher { get; init; }
    public required MapResourceEnemy Enemies { get; init; }
    public required MapResourceEffect Effects { get; init; }
    public required Camera MainCamera { get; init; }

    /// <summary>Where the effects of a battle's beginning lie.</summary>
    public required Transform UIRoot { get; init; }
    public IGoogleMapServiceCoord? Coord { get; init; }

    /// <summary>World units for a metre.</summary>
    public Vector3 MapScale { get; init; } = Vector3.One;
    public IMapPlayerListener? Player { get; init; }
    public IMapDungeonListener? Dungeons { get; init; }
    public IMapDestinationListener? Destinations { get; init; }
    public IMapMaterialListener? Materials { get; init; }
    public IMapUIStacker? Stacker { get; init; }
    public IMapUICreator? UICreator { get; init; }
    public IMapUI3DCreator? UI3DCreator { get; init; }
}
