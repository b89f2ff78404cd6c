/*
 * Shows the icon canvas for `Yell` and `YellLaunch`, hides it for other types, and takes its
 * sorting order from a counter that all instances share.
 */
using Brevant.Live;
using Quorix;

namespace Brevant.Share;

/// <summary>Shows a gift's arrival, with the sender's icon above it.</summary>
public class YellAppearance : Appearance
{
    const int MinSortingOrder = -100,
        MaxSortingOrder = -1;

    /// <summary>Later ones lie over those before.</summary>
    static int s_CurrentOrderOffset = MinSortingOrder;

    UIWebRequestImage m_Icon;
    Canvas m_IconCanvas;

    protected override void OnInit()
    {
        var hasIcon = Context!.Type is AppearanceType.Yell or AppearanceType.YellLaunch;
        m_IconCanvas.Object.ActiveSelf = hasIcon;
        if (hasIcon)
            ApplyIcon(Context.Param.ImgUrl);
        m_IconCanvas.SortingOrder = s_CurrentOrderOffset;
        // Counts from -100 up to -1 and then starts again at -100, so the order stays negative.
        s_CurrentOrderOffset = s_CurrentOrderOffset < MaxSortingOrder ? s_CurrentOrderOffset + 1 : MinSortingOrder;
    }

    public void ApplyIcon(string url) => m_Icon.DownloadAndApplyImage(WebRequestImage.RestoreUserIconUrl(url));
}
