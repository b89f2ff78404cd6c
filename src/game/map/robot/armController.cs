/// <summary>Pulls a joint a little towards a thing after each pose.</summary>
public class armController : Component
{
    public SceneObject targetObg;

    /// <summary>World units for each pose.</summary>
    public float rate = 0.01f;

    /// <summary>Where the joint was left. Only a new pose moves it again.</summary>
    Vector3? m_Left;

    protected override void OnLateFrame()
    {
        if (Transform.Position == m_Left)
            return;
        Transform.Position += (targetObg.Transform.Position - Transform.Position).Unit() * rate;
        m_Left = Transform.Position;
    }
}
