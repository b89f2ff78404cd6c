/*
 * Draws a bar from copies of one template segment, as many as the master allows uses. Setup
 * rebuilds the copies only when their number changes, then lights the first ones up to the uses
 * left and gives all of them one colour.
 */
using Brevant;
using Brevant.Net;

/// <summary>How often a rod can still be cast: one segment of the bar for each time.</summary>
public class UIMapItemDurability : Component
{
    const float Gap = 4;

    Box m_GaugeRoot;
    /// <summary>
    /// The template that Build copies.
    /// </summary>
    Image m_Segment;
    Color m_GreenColor,
        m_YellowColor,
        m_RedColor;

    readonly List<Image> m_Segments = [];

    /// <summary>
    /// Leaves the bar as it was when the item is null or its master isn't found.
    /// </summary>
    public void Setup(UserConsumableItem? item)
    {
        if (item is not null && MasterDataManager.I.FindConsumableItem(item.ConsumableItemId) is { } master)
            Setup(master, item.UsageNum);
    }

    /// <summary>An item that lasts for ever has a single segment.</summary>
    public void Setup(ConsumableItem master, int left)
    {
        // A UsageNum below 1 stands for no limit; counting it as 1 also keeps the divisions by
        // count valid.
        var count = Math.Max(master.UsageNum, 1);
        if (m_Segments.Count != count)
            Build(count);
        // The use about to be spent isn't counted: 3 left of 5 gives (3 - 1) / 5 = 0.4, and the
        // last one gives 0.
        var color = ColorOf((left - 1f) / count);
        for (var i = 0; i < count; i++)
        {
            m_Segments[i].Object.ActiveSelf = i < left || master.UsageNum < 1;
            m_Segments[i].Color = master.UsageNum < 1 ? m_GreenColor : color;
        }
    }

    /// <summary>
    /// The danger rate is tested first, so a share below both rates is red. A share equal to a rate
    /// isn't below it.
    /// </summary>
    Color ColorOf(float rest) =>
        rest < MapConstant.Get("StaminaDangerRate", 0) ? m_RedColor
        : rest < MapConstant.Get("StaminaCautionRate", 0) ? m_YellowColor
        : m_GreenColor;

    void Build(int count)
    {
        foreach (var segment in m_Segments)
            segment.Object.Destroy();
        m_Segments.Clear();
        // The gap is at most a quarter of a segment's share. A root 100 wide with 10 segments gets
        // a gap of 2.5 and a width of 7.75, which together fill 100 again.
        var gap = Math.Min(Gap, m_GaugeRoot.Size.X / count / 4);
        var width = (m_GaugeRoot.Size.X - gap * (count - 1)) / count;
        for (var i = 0; i < count; i++)
        {
            var segment = m_Segment.Copy(m_GaugeRoot.Object);
            var box = segment.Object.Get<Box>()!;
            box.Size = m_GaugeRoot.Size with { X = width };
            box.Anchored = new Vector2(i * (width + gap), 0);
            m_Segments.Add(segment);
        }
    }
}
