using System.Collections;
using Quorix.Pelloma.Media;
using Quorix.SimpleEvent;

namespace Brevant.Live.Service;

/// <summary>Position and height of the comment window.</summary>
public partial class UILiveChat
{
    /// <summary>One line, so that it hides little of what one aims at.</summary>
    public const float LeastHeight = 52;

    /// <summary>The height in which the oldest comment fades, so that it isn't cut.</summary>
    const float Fading = 24;

    /// <summary>Something covers all but the last line.</summary>
    bool m_IsCovered;

    float m_RoomBelow;

    public void ScrollToTop() => m_ScrollRect.Place = Vector2.Zero;

    [EventHandler(ReceiveEvent.Show)]
    void ShowWindow() => m_Root.ActiveSelf = true;

    [EventHandler(ReceiveEvent.Hide)]
    void HideWindow() => m_Root.ActiveSelf = false;

    [EventHandler(ReceiveEvent.SetActiveChatInteractive)]
    void SetActiveInteractive(bool active)
    {
        m_ScrollRect.Vertical = IsTouchable = active;
        foreach (var cell in m_ContentList)
            cell.ChangeTouchAble(active);
        ScrollToTop();
    }

    [EventHandler(ReceiveEvent.SetOrderFront)]
    void SetOrderFront(bool isFront) => m_canvasController.SetOrderFront(isFront);

    /// <summary>While the show isn't on, the comments lie in front of what covers the stage, but not of the doors that close and open before it.</summary>
    [EventHandler(LiveTrack.Event.ChangeState)]
    void OnChangeLiveState(LiveStatus status)
    {
        var before = m_LiveStatus;
        m_LiveStatus = status;
        if (status == before || before == LiveStatus.None && status == LiveStatus.Play)
            return;
        if (status == LiveStatus.Play)
            m_Dispatcher!.Dispatch(ReceiveEvent.SetOrderFront, false);
        else
            Run(ComeForward());
    }

    IEnumerator ComeForward()
    {
        // The doors begin to close in the next frame.
        yield return null;
        yield return WaitFor.While(() => TransitionManager.I is { IsTransitioning: true });
        if (m_LiveStatus != LiveStatus.Play)
            m_Dispatcher?.Dispatch(ReceiveEvent.SetOrderFront, true);
    }

    [EventHandler(UILiveGiftCutIn.Event.ChangeCount)]
    void OnChangeGiftCutInCount(int count)
    {
        m_GiftBanners = count;
        Resize();
    }

    /// <summary>Keeps this height, whatever gifts come meanwhile, since somebody else needs the place.</summary>
    [EventHandler(ReceiveEvent.ChangeScrollViewHeight)]
    void ChangeScrollViewHeight(float height)
    {
        m_FixedHeight = height;
        Resize();
    }

    [EventHandler(ReceiveEvent.RevertScrollViewHeight)]
    void RevertScrollViewHeight()
    {
        m_FixedHeight = null;
        Resize();
    }

    protected override void OnLateFrame()
    {
        if (m_IsCovered != StageCover.IsFree)
            return;
        m_IsCovered = !m_IsCovered;
        Resize();
    }

    /// <summary>The lower edge stays where it is.</summary>
    void Resize()
    {
        var height = m_IsCovered ? LeastHeight : m_FixedHeight ?? m_ScrollHeights[m_GiftBanners];
        if (m_RoomBelow > 0)
            height = MathF.Max(LeastHeight, height - m_RoomBelow);
        m_ScrollRectTrans.Size = m_ScrollRectTrans.Size with { Y = height };
        m_ScrollRect.Viewport.Object.Get<BoxMask>()!.Softness = new(0, height > LeastHeight ? Fading : 0);
    }

    /// <summary>Makes room for controls of this height below the comments; 0 when they are gone.</summary>
    [EventHandler(ReceiveEvent.LeaveRoomBelow)]
    public void LeaveRoomBelow(float height)
    {
        m_ScrollRectTrans.LocalPosition += new Vector3(0, height - m_RoomBelow, 0);
        m_RoomBelow = height;
        Resize();
    }

    public virtual void OnChangeARActive(bool active) { }

    public virtual void OnChangeARCaliblate(ARCalibrationState state) => m_canvasGroup.FollowCalibration(state);

    public virtual void OnChangeScale(float scale) { }
}
