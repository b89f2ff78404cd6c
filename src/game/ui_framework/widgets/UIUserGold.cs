/*
 * Shows the user's gold and runs a count with a looped sound when the amount changes. A
 * notification, or a direct call of `SetUserAmount`, begins the count, `OnFrame` steps it and
 * writes the text, and `Stop` jumps to its target. `m_JemLoopSE` is non-null only while this
 * widget holds a loop, and the methods use that to tell whether a sound has to be ended.
 */
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace Brevant.UI;

/// <summary>The user's gold. It counts to a new amount with a sound.</summary>
public class UIUserGold : UIUserDataSetBase
{
    Animator? m_Flash;

    readonly CountUp m_Count = new();

    [NonSerialized]
    Text m_GoldText;
    ISoundPlayContext? m_JemLoopSE;

    /// <summary>Only `Apply` and `SetUserAmount` change the number.</summary>
    bool m_IsManually;
    bool m_IsPlaySE = true;

    protected override void OnCreated() => m_GoldText = Object.Get<Text>()!;

    protected override void OnInitialize(UserDataSet? dataSet) => ShowAtOnce(AmountIn(dataSet));

    protected override void OnNotify(UserDataSet dataSet)
    {
        // In manual mode a notification is dropped, but `OnInitialize` doesn't ask the flag and
        // still sets the number.
        if (!m_IsManually)
            SetUserAmount(dataSet);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        StopSound();
    }

    protected override void OnFrame()
    {
        if (!m_Count.IsCounting)
            return;
        if (!m_Count.Step())
            Stop();
        ShowCount();
    }

    public void Setup(bool isManually) => m_IsManually = isManually;

    /// <summary>What the user has now, without counting.</summary>
    public void Apply() => ShowAtOnce(AmountIn(UserManager.I.UserDataSet));

    public void SetUserAmount(UserDataSet dataSet)
    {
        if (!m_Count.Begin(AmountIn(dataSet)))
        {
            // No new count starts here, so a loop left from an earlier one has to be ended.
            if (m_JemLoopSE is not null)
                Stop();
            return;
        }
        Flash();
        // A new amount in the middle of a count keeps the loop that already plays, so two never
        // overlap.
        if (m_IsPlaySE)
            m_JemLoopSE ??= SoundManager.I.PlaySe(SoundId.SE.JemCountLoop, loop: true);
    }

    /// <summary>Shows the end of the count now.</summary>
    public void Stop()
    {
        ShowAtOnce(m_Count.Target);
        // This must come before `StopSound`, which clears the field that is tested here.
        if (m_JemLoopSE is not null && m_IsPlaySE)
            SoundManager.I.PlaySe(SoundId.SE.JemCountLoopLast);
        StopSound();
    }

    public void Flash() => m_Flash?.Play("Flash", from: 0);

    public void SetEnablePlaySE(bool isEnabled)
    {
        m_IsPlaySE = isEnabled;
        if (!isEnabled)
            StopSound();
    }

    static int AmountIn(UserDataSet? dataSet) => dataSet?.CurrentGold?.Gold ?? 0;

    void ShowAtOnce(int amount)
    {
        m_Count.SetAtOnce(amount);
        ShowCount();
    }

    void ShowCount() => m_GoldText.Value = m_Count.Shown.ToString();

    void StopSound()
    {
        m_JemLoopSE?.Stop();
        m_JemLoopSE = null;
    }
}
