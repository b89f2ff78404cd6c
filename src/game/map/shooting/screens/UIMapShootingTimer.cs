using Brevant;

/// <summary>The time that is left of a battle, in digits and as a bar. Its first part is the one in which a victory is quick.</summary>
public class UIMapShootingTimer : Component
{
    /// <summary>Seconds: from here on it beats with each of them.</summary>
    const float FewSeconds = 10;

    static readonly NameId IDLE_TIMER_ANIM_NAME = "Idle",
        NORMAL_CLEAR_ANIM_NAME = "Normal",
        FEW_CLEAR_TIMER_ANIM_NAME = "Few",
        SPEED_CLEAR_ANIM_NAME = "SpeedEnd",
        SPEED_CLEAR_BOSS_ANIM_NAME = "SpeedEnd_Boss",
        FEW_CLEAR_ANIM_NAME = "end";

    /// <summary>From the hundreds of seconds to the hundredths of one, and the same in red, which only shows near the end.</summary>
    Image[] m_Digits = [],
        m_DangerDigits = [];
    Image m_Dot,
        m_DangerDot;
    Image m_NormalGauge,
        m_SpeedGauge;
    Animator m_Animator;

    [NonSerialized]
    ShootingTimerFonts? m_Fonts;
    float m_MaxTime,
        m_SpeedClearTime;
    int m_LastSecond;

    public void Initialize(float maxTime, float speedClearTime)
    {
        m_MaxTime = maxTime;
        m_SpeedClearTime = Math.Clamp(speedClearTime, 0, maxTime);
        m_LastSecond = int.MaxValue;
        // both bars lie in one groove, as long as their times
        var width = m_NormalGauge.Box.Size.X + m_SpeedGauge.Box.Size.X;
        var speed = width * m_SpeedClearTime / maxTime;
        m_NormalGauge.Box.Size = m_NormalGauge.Box.Size with { X = width - speed };
        m_SpeedGauge.Box.Size = m_SpeedGauge.Box.Size with { X = speed };
    }

    public void SetTimerRef(ShootingTimerFonts fonts)
    {
        m_Fonts = fonts;
        m_Dot.Sprite = fonts.TimerDotFont;
        m_DangerDot.Sprite = fonts.TimerDotEffFont;
    }

    public void SetTimerText(float time)
    {
        time = Math.Max(time, 0);
        ShowDigits((int)(time * 100));
        var normal = m_MaxTime - m_SpeedClearTime;
        m_SpeedGauge.FillAmount = m_SpeedClearTime > 0 ? Math.Clamp((time - normal) / m_SpeedClearTime, 0, 1) : 0;
        m_NormalGauge.FillAmount = normal > 0 ? Math.Clamp(time / normal, 0, 1) : 0;
        var second = (int)time;
        if (second >= normal)
            m_Animator.Play(IDLE_TIMER_ANIM_NAME);
        else if (second >= FewSeconds)
            m_Animator.Play(NORMAL_CLEAR_ANIM_NAME);
        else if (second < m_LastSecond)
            m_Animator.Play(FEW_CLEAR_TIMER_ANIM_NAME, 0);
        m_LastSecond = second;
    }

    void ShowDigits(int hundredths)
    {
        for (var place = m_Digits.Length - 1; place >= 0; place--, hundredths /= 10)
        {
            m_Digits[place].Sprite = m_Fonts?.TimerFonts[hundredths % 10];
            m_DangerDigits[place].Sprite = m_Fonts?.TimerFontsEffs[hundredths % 10];
        }
    }

    public void PlayEnd(MapShootingManager.ClearType type, bool isBoss) =>
        m_Animator.Play(
            type switch
            {
                MapShootingManager.ClearType.SpeedClear when isBoss => SPEED_CLEAR_BOSS_ANIM_NAME,
                MapShootingManager.ClearType.SpeedClear => SPEED_CLEAR_ANIM_NAME,
                MapShootingManager.ClearType.NormalClear => NORMAL_CLEAR_ANIM_NAME,
                _ => FEW_CLEAR_ANIM_NAME,
            },
            0
        );
}
