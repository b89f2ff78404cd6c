/*
 * Counts down in each frame and plays the snore when the time is up, first after one second.
 * `Attach` adds the component and stretches the later intervals to the length of the particle
 * effect: 5 seconds stay 5, while 2 become 3.
 */
using Brevant;

/// <summary>Plays the robot's snoring while it rests.</summary>
public class MapCharging : Component
{
    /// <summary>Seconds.</summary>
    const float FirstSnore = 1,
        LeastInterval = 3;

    float m_Timer = FirstSnore;
    float m_Interval = LeastInterval;

    public static void Attach(SceneObject resting)
    {
        var snoring = resting.Add<MapCharging>();
        if (resting.Find("Root/zzz")?.Get<Particles>() is { } signs)
            snoring.m_Interval = MathF.Max(LeastInterval, signs.Recipe.Seconds);
    }

    protected override void OnFrame()
    {
        m_Timer -= Clock.Delta;
        if (m_Timer > 0)
            return;
        SoundManager.I.PlaySe(SoundId.SE.MapEnergyEff_ZZZ);
        m_Timer = m_Interval;
    }
}
