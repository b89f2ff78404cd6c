/// A facility in a town, with its door.
public class MapFacilityBehavior : Component
{
    /// What its visitor finds.
    public class FacilityInfo;
}
