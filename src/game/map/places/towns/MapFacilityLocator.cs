/// Marks a place for a facility in the model of a town.
public class MapFacilityLocator : Component;
