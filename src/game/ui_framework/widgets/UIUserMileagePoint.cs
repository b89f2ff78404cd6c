/*
 * Shows the mileage points and counts to a new amount only while `CanUpdateDiffAmount` is set. A
 * notification just begins the count, so until the flag is set `IsDiff` stays true and the old
 * number stays on the screen. `SetAmount` runs a count between two given numbers without the
 * user's data.
 */
using Brevant.Net;

namespace Brevant.UI;

/// <summary>The points that steps bring. A new amount waits until the screen lets it count.</summary>
public class UIUserMileagePoint : UIUserDataSetBase
{
    float m_targetCountUpTime = 0.3f;
    Animator? m_Flash;
    string m_UnitString = "";

    readonly CountUp m_Count = new();

    [NonSerialized]
    Text m_ValueText;

    public int DisplayAmount => m_Count.Shown;
    public bool IsDiff => m_Count.IsCounting;
    public bool CanUpdateDiffAmount { get; set; }

    protected override void OnCreated()
    {
        m_ValueText = Object.Get<Text>()!;
        // This overwrites the counter's time, so `SetTargetCountUpTime` has an effect only after
        // creation.
        m_Count.Seconds = m_targetCountUpTime;
    }

    protected override void OnInitialize(UserDataSet? dataSet)
    {
        m_Count.SetAtOnce(dataSet?.UserMileage?.Point ?? 0);
        Write();
    }

    protected override void OnNotify(UserDataSet dataSet)
    {
        if (m_Count.Begin(dataSet.UserMileage?.Point ?? 0))
            Flash();
    }

    protected override void OnFrame()
    {
        if (!m_Count.IsCounting || !CanUpdateDiffAmount)
            return;
        m_Count.Step();
        // "N0" groups the digits by culture, such as 1,234, where the plain `Write` gives 1234.
        Write("N0");
    }

    public void SetTargetCountUpTime(float seconds) => m_Count.Seconds = seconds;

    public void SetAmount(int start, int end)
    {
        m_Count.SetAtOnce(start);
        Write();
        if (m_Count.Begin(end))
            Flash();
    }

    void Write(string format = "") => m_ValueText.Value = m_Count.Shown.ToString(format) + m_UnitString;

    public void Flash() => m_Flash?.Play("Flash", from: 0);
}
