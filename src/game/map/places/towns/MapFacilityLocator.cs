/// <summary>Marks a place for a facility in the model of a town.</summary>
public class MapFacilityLocator : Component;
