/// Where the player wants to go on the map.
public class MapDestination
{
    /// The thing on the map that he chose; none for a bare place.
    public string? TargetEntityId;

    public bool IsTargetEntityId(string entityId) => TargetEntityId == entityId;
}
