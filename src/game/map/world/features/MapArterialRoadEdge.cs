namespace Brevant;

/// Marks objects that lie on the edge of a wide road and count as road.
public class MapArterialRoadEdge : Component;
