/*
 * Shows one gift's row, with all rates in whole percent. Initialize must come first, because it
 * stores the info that everything else reads and sets the bar to the rate before the battle. The
 * result screen then runs AddNormalMeter, AddBonusMeter and Restore in that order. Both meters go
 * through Count, which moves one layer of the bar together with the percent text.
 */
using System.Collections;
using Brevant;
using Brevant.Net;
using MeterType = UIMapPieceMeter.MeterType;

/// <summary>One gift, and how much of it there is.</summary>
public class UIMapShootingResultYell : Component
{
    /// <summary>Seconds for one count.</summary>
    const float MeterIncreaceTime = 0.5f;
    const int Whole = 100;

    static readonly NameId RestoreState = "Restore";

    /// <summary>Dims a gift of which pieces are missing.</summary>
    static readonly Color s_Unfinished = new(.5f, .5f, .5f);

    Text m_Number,
        m_Name,
        m_Percent,
        m_Acquired,
        m_Bonus,
        m_Region;
    ImageBundleHelper m_Icon;
    AtlasBundleHelper m_SizeIcon;
    SceneObject m_Stars;
    SceneObject m_LocalLabel;
    SceneObject m_CompleteLabel;
    UIMapPieceMeter m_PieceMeter;
    Animator m_Animator;
    ProgressRateInfo m_Info;
    int m_Shown;

    public bool HasBonus => m_Info.AcquiredBonusProgressRate > 0;
    /// <summary>
    /// Something must have been gained in this battle: a gift at 100 that gained 0 doesn't count as
    /// finished now.
    /// </summary>
    public bool IsCompletedNow => m_Info is { AcquiredProgressRate: > 0, CurrentProgressRate: >= Whole };
    public GiftItem? Gift { get; private set; }

    public void Initialize(ProgressRateInfo info, bool isLocal)
    {
        m_Info = info;
        var master = MasterDataManager.I;
        Gift = master.FindGiftItem(info.GiftItemId);
        // Looks in the general book first and then in the local one. Number 7 gives #007, and a
        // gift in neither gives #000.
        m_Number.Value =
            $"#{(master.FindBookItemByGiftId(info.GiftItemId) ?? master.FindLocalBookItemByGiftId(info.GiftItemId))?.Number ?? 0:D3}";
        m_Name.Value = Gift?.Name ?? "";
        // A missing gift makes the comparison with null false, so no star shows.
        for (var i = 0; i < m_Stars.Children.Count; i++)
            m_Stars.Children[i].ActiveSelf = i < Gift?.Rarity;
        m_Icon.Load(AssetPathUtility.GetGiftPath(info.GiftItemId), "Icon");
        // Goes by the rate before the battle, so a gift finished just now starts dimmed and
        // Restore brings its colours.
        m_Icon.Image.Color = info.PreviousProgressRate < Whole ? s_Unfinished : Color.White;
        if (Gift is not null)
            m_SizeIcon.Load(AtlasType.CommonUI, $"Size_Icon_Black_{(int)Gift.ObjectUISize}");
        m_Region.Value = Gift?.AreaNameJapanese ?? "";
        m_LocalLabel.ActiveSelf = isLocal;
        m_CompleteLabel.ActiveSelf = false;
        m_Acquired.Value = m_Bonus.Value = "";
        m_PieceMeter.Setup(Whole, info.PreviousProgressRate);
        ShowPercent(info.PreviousProgressRate);
    }

    void ShowPercent(int percent)
    {
        m_Shown = Math.Min(percent, Whole);
        m_Percent.Value = $"{m_Shown}%";
    }

    public IEnumerator AddNormalMeter()
    {
        // This isn't an iterator itself: the text is set on the call, and only the count runs over
        // the frames. For a gift that was already whole that count adds nothing.
        m_Acquired.Value =
            m_Info.PreviousProgressRate >= Whole
                ? "もう、そろっています"
                : $"{MessageDataManager.I.GetMessage(MessageId.MapData.YellRestoreRate)} +{m_Info.AcquiredProgressRate}";
        return Count(MeterType.Add, m_Info.PreviousProgressRate, m_Info.AcquiredProgressRate);
    }

    public IEnumerator AddBonusMeter(bool isSpeed)
    {
        if (!HasBonus)
            yield break;
        if (isSpeed)
            m_Bonus.Value = $"はやわざ +{m_Info.AcquiredBonusProgressRate}";
        // Starts where the normal count was headed. If that is 100 or more, Count adds nothing,
        // though the label still names the full bonus.
        yield return Count(
            MeterType.Bonus,
            m_Info.PreviousProgressRate + m_Info.AcquiredProgressRate,
            m_Info.AcquiredBonusProgressRate
        );
    }

    IEnumerator Count(MeterType meter, int from, int more)
    {
        // Cuts the gain at 100: from 90 with 25 more, only 10 are counted, and from 80 with 15
        // more, all 15. `more` must not be negative, since Math.Clamp throws when its upper bound
        // lies below the lower.
        more = Math.Clamp(Whole - from, 0, more);
        for (var time = 0f; time < MeterIncreaceTime; )
        {
            time += Clock.Delta;
            // The share is held at 1, so the last step lands exactly on the end even if a long
            // frame overshoots. Before that fractions are dropped: halfway through a gain of 15 it
            // shows 7.
            var amount = from + (int)(more * Math.Min(time / MeterIncreaceTime, 1));
            m_PieceMeter.SetMeter(meter, amount);
            ShowPercent(amount);
            yield return null;
        }
    }

    /// <summary>Shows the gift whole, since all its pieces are there.</summary>
    public IEnumerator Restore()
    {
        m_Icon.Image.Color = Color.White;
        m_CompleteLabel.ActiveSelf = true;
        m_Animator.Play(RestoreState, 0);
        // Lets the animator take up the new state at once, so that the wait below doesn't read the
        // progress of the state before.
        m_Animator.Advance(0);
        yield return WaitFor.Until(() => m_Animator.Current().NormalisedTime >= 1);
    }
}
