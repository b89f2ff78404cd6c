namespace Brevant;

/// <summary>Keeps an object between the hands of its parent, and visible only while they are raised. On a figure without such hands it stays where it is.</summary>
public class HeldThing : Component
{
    /// <summary>The joint's name: for both hands without the suffix `_l` or `_r`, for a single joint the whole name.</summary>
    public string Hand { get; set; } = "";

    /// <summary>The least height of the hands at which the object is visible, in metres.</summary>
    public float From { get; set; }

    /// <summary>Where the thing's middle lies, from between the hands.</summary>
    public Vector3 Place { get; set; }

    /// <summary>The thing lies in a fist, and turns with it.</summary>
    public bool IsGrasped { get; set; }

    Transform? m_Left,
        m_Right;

    protected override void OnFirstFrame()
    {
        var joints = Object.Parent!.GetAllInChildren<Transform>(inactiveToo: true);
        m_Left = joints.Find(joint => joint.Object.Name == Hand + "_l" || joint.Object.Name == Hand);
        m_Right = joints.Find(joint => joint.Object.Name == Hand + "_r") ?? m_Left;
    }

    protected override void OnLateFrame()
    {
        if (!m_Left.Exists() || !m_Right.Exists())
            return;
        var holder = Object.Parent!.Transform;
        var hands = holder.PointToLocal((m_Left.Position + m_Right.Position) / 2);
        Transform.LocalPosition = hands + Place;
        if (IsGrasped)
            Transform.Rotation = m_Left.Rotation;
        foreach (var thing in Object.Children)
            if (thing.ActiveSelf != hands.Y > From)
                thing.ActiveSelf = hands.Y > From;
    }
}
