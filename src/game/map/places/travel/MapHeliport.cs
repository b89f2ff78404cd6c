/// A place from which the robot flies to another one.
public class MapHeliport : Component
{
    /// Where it takes off and lands.
    public Transform PlayerLocater { get; private set; }

    [NonSerialized]
    public Brevant.Net.Heliport Data;

    protected override void OnCreated() => PlayerLocater = Object.Find("PlayerLocater")!.Transform;
}
