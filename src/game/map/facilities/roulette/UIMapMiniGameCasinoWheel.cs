/*
 * Turns a flat roulette wheel and moves a ball over it along a precomputed RouletteBall path.
 * Setup must run before Spin, since the angles come from the number of slots. Spin only stores the
 * path and resets the clock; OnFrame then turns the wheel and lets Roll move the ball until the
 * path's time is up and the callback runs.
 */
using Brevant;
using Brevant.Net;

/// <summary>The wheel, seen from above. It turns all the time, and the ball with it once it lies in a slot.</summary>
public class UIMapMiniGameCasinoWheel : Component
{
    /// <summary>Degrees a second: while it idles, and while the ball rolls.</summary>
    const float Idle = 14,
        Spinning = 70;

    Box m_Slots;
    UIMapMiniGameCasinoSlot m_SlotCell;
    Box m_Ball;
    Color[] m_Colors = [];

    readonly List<UIMapMiniGameCasinoSlot> m_All = [];
    RouletteBall? m_Path;
    Action? m_OnEnd;
    float m_Time,
        m_Angle,
        m_Speed = Idle;
    int m_Target,
        m_NextBounce;

    float SlotAngle => 360f / m_All.Count;

    public void Setup(IEnumerable<CasinoRouletteNumberInfo> numbers)
    {
        foreach (var info in numbers)
        {
            var slot = m_SlotCell.Copy(m_Slots.Object);
            slot.Setup(info.Number, m_Colors[(int)info.Color - 1]);
            m_All.Add(slot);
        }
        // A second loop is needed because SlotAngle depends on the final number of slots.
        for (var i = 0; i < m_All.Count; i++)
            m_All[i].Transform.LocalAngles = new Vector3(0, 0, -SlotAngle * i);
        m_Ball.Object.ActiveSelf = false;
    }

    /// <summary>Highlights the slots of these numbers.</summary>
    public void Light(IReadOnlyCollection<int> numbers)
    {
        foreach (var slot in m_All)
            slot.Light(numbers.Contains(slot.Number));
    }

    public void Spin(int slot, int pattern, Action onEnd)
    {
        m_Target = slot;
        m_Path = RouletteBall.Of(pattern);
        m_OnEnd = onEnd;
        m_Time = 0;
        m_NextBounce = 0;
        m_Ball.Object.ActiveSelf = true;
    }

    protected override void OnFrame()
    {
        var wanted = m_Path is null ? Idle : Spinning;
        // Closes part of the gap to the wanted speed in each frame: at 0.02 seconds it is 3%, so
        // 14 first becomes 15.68 on the way to 70. The limit of 1 keeps a long frame from
        // overshooting.
        m_Speed += (wanted - m_Speed) * MathF.Min(1, Clock.Delta * 1.5f);
        m_Angle += m_Speed * Clock.Delta;
        m_Slots.LocalAngles = new Vector3(0, 0, m_Angle % 360);
        if (m_Path is { } path)
            Roll(path);
        else if (m_Ball.Object.ActiveSelf)
            PutBall(0, path: null);
    }

    void Roll(RouletteBall path)
    {
        m_Time += Clock.Delta;
        PutBall(m_Time, path);
        // A long frame may pass several bounces, hence the loop. The index rises only in the last
        // argument, after Force has been read, so the pitch goes 1.2, 1.28, 1.36.
        while (m_NextBounce < path.Bounces.Count && path.Bounces[m_NextBounce].Time <= m_Time)
            SoundManager.I.PlaySe(
                SoundId.SE.MapMiniGameCasinoSelectChip,
                path.Bounces[m_NextBounce].Force,
                1.2f + 0.08f * m_NextBounce++
            );
        if (m_Time < path.Seconds)
            return;
        // Cleared before the callback, so that a Spin started from within it keeps its new path.
        m_Path = null;
        m_OnEnd?.Invoke();
    }

    void PutBall(float time, RouletteBall? path)
    {
        // Without a path the ball rests where pattern 0 ends, so the other patterns must end there
        // too or the ball would jump.
        var (slot, share) = path?.At(time) ?? RouletteBall.Of(0).At(float.MaxValue);
        // The 90 degrees put slot 0 at the top: with the wheel at 0, the ball lies at (0, radius).
        var angle = float.DegreesToRadians(m_Angle - SlotAngle * (m_Target + slot) + 90);
        var radius = m_Slots.Size.X / 2 * share;
        m_Ball.Anchored = new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * radius;
    }
}
