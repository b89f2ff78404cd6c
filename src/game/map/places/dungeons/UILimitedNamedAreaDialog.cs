/*
 * Shows a dialog with a countdown and two boss counts. Create packs the values into a parameter
 * object, which OnOpen casts back, so the dialog must be opened with a
 * LimitedNamedAreaDialogParam. OnOpen stores the end time and fills the texts; after that OnFrame
 * rewrites the remaining time in each frame.
 */
using System.Collections;
using Brevant;

public class LimitedNamedAreaDialogParam : ImageDialogParam
{
    /// <summary>The time at which the dungeon closes, by the server's clock.</summary>
    public DateTime ExpiredAt { get; private set; }
    public int SpecialBossCount { get; private set; }
    public int NormalBossCount { get; private set; }

    public static LimitedNamedAreaDialogParam Create(
        Sprite? sprite,
        string message,
        float scale,
        Action? onOKAction,
        bool canHideAnimation,
        bool setNativeSize,
        DateTime expiredAt,
        int specialBossCount,
        int normalBossCount
    ) =>
        new()
        {
            DialogType = Type.Ok,
            Sprite = sprite,
            Scale = scale,
            Message = message,
            OnOKAction = onOKAction,
            canHideAnimation = canHideAnimation,
            SetNativeSize = setNativeSize,
            ExpiredAt = expiredAt,
            SpecialBossCount = specialBossCount,
            NormalBossCount = normalBossCount,
        };
}

/// <summary>Tells how long a time-limited dungeon is still open, and which bosses are in it.</summary>
public class UILimitedNamedAreaDialog : UIImageDialog
{
    public const string LimitedNamedAreaAssetPath = "UI/UILimitedNamedAreaDialog";
    const string HOUR_TIME_FORMAT = @"h\:mm\:ss",
        MINUTE_TIME_FORMAT = @"mm\:ss";
    static readonly TimeSpan HOUR_SPAN = TimeSpan.FromHours(1);

    Text m_LimitedTime;
    Text m_SpecialBossCount;
    Text m_NormalBossCount;
    DateTime? m_ExpiredAt;

    protected override IEnumerator OnOpen(DialogParam? param)
    {
        var area = (LimitedNamedAreaDialogParam)param!;
        m_ExpiredAt = area.ExpiredAt;
        // Fills in the time before the base class runs its opening, so no old or empty text waits
        // for the next frame.
        ShowTime();
        m_SpecialBossCount.Value = $"{area.SpecialBossCount}";
        m_NormalBossCount.Value = $"{area.NormalBossCount}";
        yield return base.OnOpen(param);
    }

    protected override void OnFrame() => ShowTime();

    void ShowTime()
    {
        // Frames before OnOpen has stored an end time leave the text alone.
        if (m_ExpiredAt is not { } end)
            return;
        var left = end - TimeManager.I.CurrentTime;
        // The custom formats below write no minus sign, so without this limit five seconds past
        // the end would read "00:05" and count upwards.
        if (left < TimeSpan.Zero)
            left = TimeSpan.Zero;
        // Days are cut, not rounded: 1 day 23 hours gives "1日", 90 minutes "1:30:00" and 59
        // seconds "00:59".
        m_LimitedTime.Value =
            left.TotalDays >= 1 ? $"{left.Days}日"
            : left >= HOUR_SPAN ? left.ToString(HOUR_TIME_FORMAT)
            : left.ToString(MINUTE_TIME_FORMAT);
    }
}
