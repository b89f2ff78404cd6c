using Brevant.Net;

/// What a victory brought.
public class UIMapShootingResultParam
{
    public CommonItem[] BonusItem = [];

    /// One for each enemy.
    public ProgressRateInfo[] ProgressInfo = [];
    public Action? OnClose;
    public bool IsSpeed;

    /// Somebody else speaks after this victory, so the screen says nothing.
    public bool IsFirstNormalEnemy;
    public Func<int, bool> IsLocalEnemy = static _ => false;
}

/// A screen that shows what a victory brought. It calls `OnClose` once, when it has gone.
public interface IUIMapShootingResult
{
    void Initialize(UIMapShootingResultParam param);
    void OnEscape();
}
