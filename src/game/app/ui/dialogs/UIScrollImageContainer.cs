/*
 * Shows one picture of a list and keeps dots, arrows and the caller's callback in step with the
 * chosen index. `Setup` must come first, as it stores the list and the callbacks. Arrows and
 * swipes both end in `Turn`, which checks the range, moves the index and calls `UpdateImage`; that
 * method redraws everything from the index alone.
 */
namespace Brevant;

/// <summary>Pictures out of bundles, one page at a time: with dots, arrows and a swipe.</summary>
public class UIScrollImageContainer : Component
{
    const string ColorPink = "#ff00a0";

    /// <summary>Units of the canvas that a swipe must go.</summary>
    const float TurnDistance = 100;

    UIDragThreshold m_Drag;
    Box m_ImageRect;
    ImageBundleHelper m_ImageHelper;
    UIPageFocus m_PageFocus;
    public Image DotRef;
    Transform m_DotRoot;
    Button? m_LeftArrowBtn;
    Button? m_RightArrowBtn;
    Button? m_ImageButton;

    /// <summary>Colour of the dot for the page that shows, and of the others.</summary>
    Color m_SelectColor = Color.TryParse(ColorPink, out var pink) ? pink : Color.White;
    Color m_DotColor = Color.White;

    readonly List<Image> m_Dots = [];
    string[] m_ImagePathList = [];
    int m_selectIndex;
    Action<int, Image>? m_OnVisible;
    Action<int>? m_OnClickImage;

    public int SelectIndex => m_selectIndex;
    public bool IsLastPage => m_selectIndex == m_ImagePathList.Length - 1;

    protected override void OnCreated()
    {
        m_Drag.Setup(OnDragBegin, OnDrag, OnDragEnd);
        m_LeftArrowBtn?.Clicked += () => Turn(-1);
        m_RightArrowBtn?.Clicked += () => Turn(1);
        // Reads the callback at the moment of the press, so a later `Setup` can replace it without
        // wiring the button again.
        m_ImageButton?.Clicked += () => m_OnClickImage?.Invoke(m_selectIndex);
    }

    /// <summary>Calls `onVisible` for each page that appears. Pages without a path get their pictures from it.</summary>
    public void Setup(
        string[] pathList,
        Action<int, Image>? onVisible = null,
        int selectIndex = 0,
        Action<int>? onClickImage = null
    )
    {
        // The list needs at least one entry and the index must lie inside it, because
        // `UpdateImage` reads that entry without a check.
        m_ImagePathList = pathList;
        m_OnVisible = onVisible;
        m_selectIndex = selectIndex;
        m_OnClickImage = onClickImage;
        foreach (var dot in m_Dots)
            dot.Object.Destroy();
        m_Dots.Clear();
        // A single page gets no dots, since the second condition stops the loop at once.
        for (var i = 0; i < pathList.Length && pathList.Length > 1; i++)
            m_Dots.Add(DotRef.Copy(m_DotRoot));
        UpdateImage();
    }

    /// <summary>Slides to the page before or after. Does nothing at the ends.</summary>
    public void Turn(int step)
    {
        if (m_selectIndex + step < 0 || m_selectIndex + step >= m_ImagePathList.Length)
            return;
        m_PageFocus.Focus(step, 0);
        // The index must change before `UpdateImage`, which takes the picture, dots and arrows
        // from it.
        m_selectIndex += step;
        UpdateImage();
    }

    public void OnDragBegin(bool isHorizontal) => m_PageFocus.Clear();

    public void OnDrag(bool isHorizontal, float distance)
    {
        if (isHorizontal)
            m_ImageRect.Anchored += new Vector2(distance, 0);
    }

    public void OnDragEnd(bool isHorizontal, float distance)
    {
        if (!isHorizontal)
            return;
        // Dragging to the right brings back the page before. On index 1, a distance of 120 gives
        // step -1 and target 0, so it turns; 100 exactly is still too short, and the picture goes
        // back to its place.
        var step = distance > 0 ? -1 : 1;
        var target = m_selectIndex + step;
        if (Math.Abs(distance) <= TurnDistance || target < 0 || target >= m_ImagePathList.Length)
        {
            m_PageFocus.Focus(0);
            return;
        }
        SoundManager.I.PlaySe(SoundId.SE.NoticePopupSlide);
        Turn(step);
    }

    protected virtual void SwitchDot()
    {
        for (var i = 0; i < m_Dots.Count; i++)
            m_Dots[i].Color = i == m_selectIndex ? m_SelectColor : m_DotColor;
    }

    protected virtual void UpdateImage()
    {
        SwitchDot();
        // An empty path loads nothing here and leaves the image for the callback below to fill.
        if (m_ImagePathList[m_selectIndex] != "")
            m_ImageHelper.Load(m_ImagePathList[m_selectIndex]);
        m_LeftArrowBtn?.Object.ActiveSelf = m_selectIndex > 0;
        m_RightArrowBtn?.Object.ActiveSelf = !IsLastPage;
        // Comes last, so that a callback asking for `IsLastPage` or `SelectIndex` already gets the
        // new page's answer.
        m_OnVisible?.Invoke(m_selectIndex, m_ImageHelper.Image);
    }
}
