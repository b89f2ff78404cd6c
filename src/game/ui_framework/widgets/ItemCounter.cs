/*
 * Keeps the item's amount apart from the number on the label. The first amount shows at once;
 * later notices and additions change m_Amount and call Setup, which starts m_Count from the
 * displayed number. OnFrame then steps the count and writes the label until the target is reached.
 * The loop sound lives only as long as a count runs on an enabled object.
 */
using Brevant.Net;
using Quorix.Pelloma.Media;

namespace Brevant.UI;

/// <summary>How many the user has of an item. It counts to a new amount, with sounds if it has any.</summary>
public class ItemCounter : UIUserItemBase
{
    Animator? m_Flash;
    Text m_DisplayAmountText;

    /// <summary>Changes the number without counting.</summary>
    bool m_IsImmediate;
    SoundId.SE m_LoopSeId,
        m_EndSeId;

    readonly CountUp m_Count = new();
    ISoundPlayContext? m_CountLoopSE;
    int m_Amount;

    public SoundId.SE LoopSeId
    {
        set => m_LoopSeId = value;
    }
    public SoundId.SE EndSeId
    {
        set => m_EndSeId = value;
    }

    protected override void OnInitialize(UserItem? item)
    {
        m_Amount = item?.Amount ?? 0;
        ShowAtOnce();
    }

    protected override void OnNotify(UserItem? item)
    {
        m_Amount = item?.Amount ?? 0;
        Setup();
    }

    protected override void OnAddAmount(int amount)
    {
        m_Amount += amount;
        Setup();
    }

    protected override void OnFrame()
    {
        if (!m_Count.IsCounting)
            return;
        if (!m_Count.Step())
        {
            StopSound();
            if (m_EndSeId != SoundId.SE.None)
                SoundManager.I.PlaySe(m_EndSeId);
        }
        // Needed after the last step too, since that step sets Shown to the exact target.
        ApplyDisplayLabel(m_Count.Shown);
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // The count itself isn't reset, only its sound ends.
        StopSound();
    }

    /// <summary>Goes to the present amount.</summary>
    public void Setup()
    {
        if (m_IsImmediate)
        {
            ShowAtOnce();
            return;
        }
        // A change during a count goes on from the number on display: at 14 on the way to 20, a
        // new amount of 30 counts from 14 to 30. If the display already matches, the count ends
        // without the end sound.
        if (!m_Count.Begin(m_Amount))
        {
            StopSound();
            return;
        }
        // A loop that still plays is kept, so quick changes don't lay several over each other.
        if (m_LoopSeId != SoundId.SE.None)
            m_CountLoopSE ??= SoundManager.I.PlaySe(m_LoopSeId, loop: true);
        Flash();
    }

    public void ApplyDisplayLabel(int amount) => m_DisplayAmountText.Value = amount.ToString();

    public void Flash() => m_Flash?.Play("Flash", from: 0);

    void ShowAtOnce()
    {
        m_Count.SetAtOnce(m_Amount);
        StopSound();
        ApplyDisplayLabel(m_Amount);
    }

    void StopSound()
    {
        m_CountLoopSE?.Stop();
        m_CountLoopSE = null;
    }
}
