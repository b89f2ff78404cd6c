namespace Brevant;

/// <summary>Marks objects that lie on the edge of a wide road and count as road.</summary>
public class MapArterialRoadEdge : Component;
