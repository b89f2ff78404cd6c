namespace Brevant.Sequence;

/// <summary>How far the town's windows and lamps glow while a cut-scene plays. On the grass of its places no snow lies.</summary>
public class TownLights : Component
{
    static readonly NameId Night = "_Night",
        Snow = "_Snow";

    float m_Before;

    /// <summary>The town's own, since the scene has taken it away.</summary>
    float? m_TownSnow;

    public float Glow
    {
        get => Drawing.Global.GetFloat(Night);
        set
        {
            Drawing.Global.Set(Night, value);
            if (Drawing.Global.GetFloat(Snow) is > 0 and var snow)
                m_TownSnow = snow;
            Drawing.Global.Set(Snow, 0);
        }
    }

    protected override void OnCreated() => m_Before = Glow;

    protected override void OnDestroyed()
    {
        Drawing.Global.Set(Night, m_Before);
        if (m_TownSnow is { } snow)
            Drawing.Global.Set(Snow, snow);
    }
}
