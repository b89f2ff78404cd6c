using Brevant;

/// <summary>A place from which the robot can fly to another heliport.</summary>
public class MapHeliport : Component, IMapClearing
{
    /// <summary>World units that must be free around the middle, with room for the crown of a tree.</summary>
    public const float Radius = 5.5f;

    /// <summary>Where the robot takes off and lands.</summary>
    public Transform PlayerLocater { get; private set; }

    [NonSerialized]
    public Brevant.Net.Heliport Data;

    public bool Covers(Vector3 place) => ((place - Transform.Position) with { Y = 0 }).Length() < Radius;

    protected override void OnCreated() => PlayerLocater = Object.Find("PlayerLocater")!.Transform;
}
