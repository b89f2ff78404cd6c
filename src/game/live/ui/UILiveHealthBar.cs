namespace Brevant.Live;

/// How much life is left; a second bar follows it down.
public class UILiveHealthBar : Component
{
    FillKind m_FillMethod = FillKind.Horizontal;
    Image m_HealthBar;
    Image m_BackgroundBar;
    float _damageDuration = 0.5f;
    int _startHealth,
        _beforeHealth;

    public float CurrentHealthRate { get; set; }

    public void Setup(int health)
    {
        _startHealth = health;
        m_HealthBar.Fill = m_BackgroundBar.Fill = m_FillMethod;
    }

    /// `onDamage` comes with true when there is less than before, with false when there is more.
    public void UpdateHealth(int health, Action<bool>? onDamage = null)
    {
        if (health != _beforeHealth)
            onDamage?.Invoke(health < _beforeHealth);
        var before = (float)_beforeHealth / _startHealth;
        _beforeHealth = health;
        m_HealthBar.FillAmount = CurrentHealthRate = health < _startHealth ? (float)health / _startHealth : 1;
        m_BackgroundBar.FillAmount = before;
        m_BackgroundBar.FillTo(CurrentHealthRate, _damageDuration).InRealTime();
    }
}
