namespace Brevant.Live;

/// <summary>Takes the light away from the stage for as long as it is there, by as much as it is high. Lamps and light sticks shine on.</summary>
public class Blackout : Component
{
    /// <summary>What is left of the light.</summary>
    static readonly Color s_Night = new(.14f, .18f, .42f);

    Air? m_Before;
    (Color Sun, Color Sky, Color Horizon, Color Ground) m_Light;
    float m_Share;

    protected override void OnLateFrame()
    {
        var share = Transform.WorldScale.Y;
        if (share == m_Share)
            return;
        m_Share = share;
        if (m_Before is null)
        {
            m_Before = new Air();
            m_Light = (Drawing.Sunlight, Drawing.AmbientSky, Drawing.AmbientHorizon, Drawing.AmbientGround);
        }
        var left = Color.Lerp(Color.White, s_Night, share);
        Drawing.Sunlight = m_Light.Sun * left;
        Drawing.AmbientSky = m_Light.Sky * left;
        Drawing.AmbientHorizon = m_Light.Horizon * left;
        Drawing.AmbientGround = m_Light.Ground * left;
    }

    protected override void OnDestroyed() => m_Before?.GiveBack();
}
