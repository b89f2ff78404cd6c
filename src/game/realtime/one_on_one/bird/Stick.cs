namespace Brevant.Realtime.Bird;

/// <summary>The stick in the middle of the table. The side that makes it fall loses.</summary>
public class Stick : Target
{
    TargetDeadBall m_DeadBall;
    Surface m_Mat;

    /// <summary>Always looks at the viewer.</summary>
    Transform m_BeeEffect;

    public override void Setup(float mass, float score, Stats.BoxType type)
    {
        base.Setup(mass, score, type);
        m_DeadBall.Setup(m_Dispatcher!);
        m_Rigid!.CenterOfMass = m_DeadBall.Transform.LocalPosition;
        m_isDeadTarget = true;
        m_Mat.Friction = Stats.StickFriction;
        Object.GetInChildren<BoxCollider>()!.Surface = m_Mat;
    }

    public override void Terminate() => m_Dispatcher?.Dispatch(InGameStateStability.RecieveEvent.Faild);

    /// <summary>Does nothing: the stick stands by itself until the first shot.</summary>
    public override void Startup() { }

    protected override void OnFrame()
    {
        if (m_CameraTrans.Exists())
            m_BeeEffect.LookAt(m_CameraTrans.Position with { Y = m_BeeEffect.Position.Y });
    }
}
