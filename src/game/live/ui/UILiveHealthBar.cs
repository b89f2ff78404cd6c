namespace Brevant.Live;

/// <summary>A health bar. A second bar follows slowly when it shrinks.</summary>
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

    /// <summary>Calls `onDamage` with true when the health has decreased, with false when it has increased.</summary>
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
