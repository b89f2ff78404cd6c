using Brevant;
using Quorix.SimpleEvent;

/// <summary>The parts of the map that the robot needs.</summary>
public class MapPlayerParam
{
    public required IDispatcher Dispatcher { get; init; }
    public required Camera Camera { get; init; }
    public required IGoogleMapServiceCoord Coord { get; init; }

    /// <summary>World units for a metre.</summary>
    public required Vector3 MapScale { get; init; }

    /// <summary>The robot's first position.</summary>
    public required LatLng LatLng { get; init; }
    public required MapResourcePlayer Resources { get; init; }
    public required MapResourceEffect Effects { get; init; }

    // Parts of the map's main screen; null where a scene has none.
    public IUIMoveButton? MoveButton { get; init; }
    public IUIMapElevation? Elevation { get; init; }
    public IUISliderButton? ChargeButton { get; init; }
    public IMapPlayerUIListener? Status { get; init; }
    public IMapCharacterListener? Screen { get; init; }

    // Other parts of the map; null where a scene has none.
    public IMapUIStacker? Stacker { get; init; }
    public IMapUICreator? UICreator { get; init; }
    public IMapUI3DCreator? UI3DCreator { get; init; }
    public IMapDestinationListener? Destinations { get; init; }
    public IMapEnemyListener? Enemies { get; init; }
    public IFishListener? Fish { get; init; }
    public IMapFishingListener? Fishing { get; init; }
    public IMapCityListener? Cities { get; init; }
    public IMapDungeonListener? Dungeons { get; init; }
}
