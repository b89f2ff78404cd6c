/// <summary>A line that runs from one thing to another with ever new bends.</summary>
public class LightningBolt : Component
{
    const int Bends = 8;

    /// <summary>Seconds between two shapes.</summary>
    const float Interval = 0.08f;

    /// <summary>How far a bend lies beside the straight way, as a share of it.</summary>
    const float Swing = 0.12f;

    readonly Vector3[] m_Bends = new Vector3[Bends];
    LineRenderer m_Line;
    float m_Timer;

    public SceneObject? StartObject { get; set; }
    public Vector3 StartPosition { get; set; }
    public SceneObject? EndObject { get; set; }
    public Vector3 EndPosition { get; set; }

    protected override void OnLateFrame()
    {
        m_Line.Points.Clear();
        if (!StartObject.Exists() || !EndObject.Exists())
            return;
        if ((m_Timer -= Clock.Delta) <= 0)
            Bend();
        var from = StartObject.Transform.PointToWorld(StartPosition);
        var way = EndObject.Transform.PointToWorld(EndPosition) - from;
        m_Line.Points.Add(from);
        for (var i = 0; i < Bends; i++)
            m_Line.Points.Add(from + way * ((i + 1f) / (Bends + 1)) + m_Bends[i] * way.Length());
        m_Line.Points.Add(from + way);
    }

    void Bend()
    {
        m_Timer = Interval;
        for (var i = 0; i < Bends; i++)
            m_Bends[i] = new Vector3(Dice.Range(-Swing, Swing), Dice.Range(-Swing, Swing), Dice.Range(-Swing, Swing));
    }
}
