/*
 * Shows a row with an answer and its percentage, plays two sounds half a second apart, and holds
 * its caller for a second in all.
 */
using System.Collections;
using System.Globalization;

namespace Brevant.Live;

/// <summary>One answer, and how many of a hundred have chosen it.</summary>
public class UIVoteResultDetailItem : Component
{
    const string PercentageFormat = "{0}<size=28>.{1}%</size>";

    Text m_SelectedText,
        m_PercentageText;

    public IEnumerator Play(string name, float percentage)
    {
        // 33.333 becomes "33.3", then "33" and "3". The invariant culture ensures the dot that
        // Split needs; with a decimal comma, parts[1] wouldn't exist.
        var parts = percentage.ToString("0.0", CultureInfo.InvariantCulture).Split('.');
        m_SelectedText.Value = name;
        m_PercentageText.Value = string.Format(PercentageFormat, parts[0], parts[1]);
        Object.ActiveSelf = true;
        SoundManager.I.PlaySe(SoundId.SE.ShoothingBulletFire);
        yield return WaitFor.Seconds(.5f);
        SoundManager.I.PlaySe(SoundId.SE.LiveAddPoint);
        yield return WaitFor.Seconds(.5f);
    }
}
