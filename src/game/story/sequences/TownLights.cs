namespace Brevant.Sequence;

/// <summary>How far the town's windows and lamps glow while a cut-scene plays there.</summary>
public class TownLights : Component
{
    static readonly NameId Night = "_Night";

    float m_Before;

    public float Glow
    {
        get => Drawing.Global.GetFloat(Night);
        set => Drawing.Global.Set(Night, value);
    }

    protected override void OnCreated() => m_Before = Glow;

    protected override void OnDestroyed() => Glow = m_Before;
}
