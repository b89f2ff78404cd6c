namespace Brevant.Live;

/// How much life is left; a second bar follows it down.
public class UILiveHealthBar : Component
{
    FillKind _fillMethod = FillKind.Horizontal;
    Image _healthBar;
    Image _backgroundBar;
    float _damageDuration = 0.5f;
    int _startHealth,
        _beforeHealth;

    public float CurrentHealthRate { get; set; }

    public void Setup(int health)
    {
        _startHealth = health;
        _healthBar.Fill = _backgroundBar.Fill = _fillMethod;
    }

    /// `onDamage` comes with true when there is less than before, with false when there is more.
    public void UpdateHealth(int health, Action<bool>? onDamage = null)
    {
        if (health != _beforeHealth)
            onDamage?.Invoke(health < _beforeHealth);
        var before = (float)_beforeHealth / _startHealth;
        _beforeHealth = health;
        _healthBar.FillAmount = CurrentHealthRate = health < _startHealth ? (float)health / _startHealth : 1;
        _backgroundBar.FillAmount = before;
        _backgroundBar.FillTo(CurrentHealthRate, _damageDuration).InRealTime();
    }
}
