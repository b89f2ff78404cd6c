using Brevant;

/// A place from which the robot flies to another one.
public class MapHeliport : Component, IMapClearing
{
    /// Units of the world, with room for the crown of a tree.
    public const float Radius = 5.5f;

    /// Where it takes off and lands.
    public Transform PlayerLocater { get; private set; }

    [NonSerialized]
    public Brevant.Net.Heliport Data;

    public bool Covers(Vector3 place) => ((place - Transform.Position) with { Y = 0 }).Length() < Radius;

    protected override void OnCreated() => PlayerLocater = Object.Find("PlayerLocater")!.Transform;
}
