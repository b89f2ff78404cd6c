namespace Brevant;

/// <summary>Plays a crackle now and then while the robot walks on legs that will soon break, as long as they smoke.</summary>
public class RoboDamageLegEffectController : Component
{
    /// <summary>Seconds between two sounds.</summary>
    const float ShortestWait = 1.5f,
        LongestWait = 5;

    static readonly SoundId.SE[] DamageSEs =
    [
        SoundId.SE.MapLegBreak1,
        SoundId.SE.MapLegBreak2,
        SoundId.SE.MapLegBreak3,
        SoundId.SE.MapLegBreak4,
    ];

    RoboEquipEffectController m_Effects;
    float m_Wait;
    int m_Last;

    public static void Attach(SceneObject smoke, RoboEquipEffectController effects) =>
        smoke.Add<RoboDamageLegEffectController>().m_Effects = effects;

    protected override void OnFrame()
    {
        if (!m_Effects.IsCrackling || (m_Wait -= Clock.Delta) > 0)
            return;
        m_Wait = Dice.Range(ShortestWait, LongestWait);
        // Never the same twice in a row.
        m_Last = (m_Last + Dice.Range(1, DamageSEs.Length)) % DamageSEs.Length;
        SoundManager.I.PlaySe(DamageSEs[m_Last]);
    }
}
