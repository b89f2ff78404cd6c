/// <summary>A single shop beside a road.</summary>
public class MapConvenience : Component, IMapRaderObject
{
    public enum Event
    {
        MoveFloatOrigin = 0,
    }

    /// <summary>
    /// Set in MapConvenienceManager.Setup before the store is announced to the radar; the manager
    /// later needs it to leave the entrance and remove the balloon.
    /// </summary>
    [NonSerialized]
    public MapFacilityBehavior Behaviour;

    MapObjectRaderController.IconType IMapRaderObject.RaderType => MapObjectRaderController.IconType.Convenience;
    Vector3 IMapRaderObject.RaderPosition => Transform.Position;
    Color IMapRaderObject.RaderColor => Color.White;
    bool IMapRaderObject.IsOnRader => Object.Active;
}
