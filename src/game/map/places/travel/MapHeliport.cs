using Brevant;

/// <summary>A place from which the robot can fly to another heliport.</summary>
public class MapHeliport : Component, IMapClearing
{
    /// <summary>World units that must be free around the middle, with room for the crown of a tree.</summary>
    public const float Radius = 5.5f;

    const string PlayerLocaterName = "Root/8/ActorPos01";

    /// <summary>Where the hut stands on the pad, and half its size with room for the robot.</summary>
    static readonly Vector2 s_Hut = new(-3.5f, -3.2f),
        s_HutRoom = new(1.7f, 1.6f);

    /// <summary>Where the helicopter's middle stands on the pad, and how near the robot's middle comes to it.</summary>
    static readonly Vector3 s_Helicopter = new(0, 0, -2.2f);
    const float HelicopterRoom = 2.6f;

    /// <summary>A pad without a hut has no helicopter there either.</summary>
    MapHitObjectController? m_Hut;

    /// <summary>Where the robot takes off and lands.</summary>
    public Transform PlayerLocater { get; private set; }

    [NonSerialized]
    public Brevant.Net.Heliport Data;

    public bool Covers(Vector3 place) => ((place - Transform.Position) with { Y = 0 }).Length() < Radius;

    protected override void OnCreated()
    {
        PlayerLocater = Object.Find(PlayerLocaterName)!.Transform;
        m_Hut = Object.Find("Hut")?.Add<MapHitObjectController>();
    }

    /// <summary>The hut fades while it stands between the robot and the camera.</summary>
    public void MakeRoom(Vector3 robot, Vector3 eye)
    {
        if (m_Hut is null)
            return;
        var (seen, camera) = (FromHut(robot), FromHut(eye));
        if (DuckingHouse.Crosses(seen, camera - seen, s_HutRoom))
            m_Hut.Hide();
        else
            m_Hut.Show();
    }

    /// <summary>The robot goes round the helicopter.</summary>
    public void KeepAway(MapPlayerManager player)
    {
        if (m_Hut is not null)
            player.KeepAway(Transform.PointToWorld(s_Helicopter), HelicopterRoom);
    }

    Vector2 FromHut(Vector3 place)
    {
        var at = Transform.PointToLocal(place);
        return new Vector2(at.X, at.Z) - s_Hut;
    }
}
