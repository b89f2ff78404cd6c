using Brevant.Net;

/// <summary>What a victory brought.</summary>
public class UIMapShootingResultParam
{
    public CommonItem[] BonusItem = [];

    /// <summary>One for each enemy.</summary>
    public ProgressRateInfo[] ProgressInfo = [];
    public Action? OnClose;
    public bool IsSpeed;
    public Sprite? ResultBG;

    /// <summary>Somebody else speaks after this victory, so the screen says nothing.</summary>
    public bool IsFirstNormalEnemy;
    public Func<int, bool> IsLocalEnemy = static _ => false;
}

/// <summary>A screen that shows what a victory brought. It calls `OnClose` once, when it has gone.</summary>
public interface IUIMapShootingResult
{
    void Initialize(UIMapShootingResultParam param);
    void OnEscape();
}
