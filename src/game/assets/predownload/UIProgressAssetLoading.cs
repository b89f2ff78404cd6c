using System.Collections;
using System.Globalization;

namespace Brevant;

/// <summary>How far a download is: a bar, the percentage and the sizes. Its template hides it.</summary>
public sealed class UIProgressAssetLoading : Component
{
    const string PercentageFormat = "{0}.<size=22>{1:D1}%</size>";
    const string ProgressFormat = "<color=#ff1fdd>{0}</color> / {1}";

    Text m_percentageText;
    Text m_progressText;
    Image m_progressBar;
    Animator? m_animator;
    RunningTask? m_hideCoroutine;

    public bool IsShow => Object.Active;

    public void Show()
    {
        m_hideCoroutine?.Stop();
        m_hideCoroutine = null;
        Object.ActiveSelf = true;
    }

    /// <summary>Hides the bar a frame later, so that a download which follows at once leaves it standing.</summary>
    public void Hide()
    {
        if (Object.Active)
            m_hideCoroutine = Run(HideLater());
    }

    /// <summary>The downloaded bytes and the total.</summary>
    public void Progress(long current, long total)
    {
        var ratio = total == 0 ? 0 : (float)current / total;
        m_progressBar.FillAmount = ratio;
        var tenths = (int)(ratio * 1000);
        m_percentageText.Value = string.Format(
            CultureInfo.InvariantCulture,
            PercentageFormat,
            tenths / 10,
            tenths % 10
        );
        m_progressText.Value = string.Format(
            CultureInfo.InvariantCulture,
            ProgressFormat,
            AppTextManager.FormatBytes(current),
            AppTextManager.FormatBytes(total)
        );
        m_animator?.SetFloat("Blend", ratio);
    }

    protected override void OnFirstFrame() => Progress(0, 0);

    IEnumerator HideLater()
    {
        yield return null;
        Object.ActiveSelf = false;
    }
}
