namespace Brevant;

/// <summary>Stays between the hands of whom it hangs on, and is seen only while they are up. Who has no hands wears it.</summary>
public class HeldThing : Component
{
    /// <summary>The joints of both hands are called so, with their side behind it; a single joint has its whole name.</summary>
    public string Hand { get; set; } = "";

    /// <summary>How high they are at least, in metres of the figure.</summary>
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
