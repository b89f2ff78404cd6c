/*
 * Shrinks a game's screen to a point and shows a button that brings it back. Create loads a
 * template, copies it and calls Initialize, which takes the target screen and leaves it open with
 * the button hidden. Subclasses implement PlayDisplayAnim, which the button calls with false, and
 * can use Fold there for the motion. Fold only scales the screen, so its object stays active while
 * folded.
 */
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>Minimises a game's screen, so that the player sees the show, and restores it.</summary>
public abstract class UILiveBackButtonBase : Component
{
    protected const string IconImageAssetPath = "Textures/Live/GameIcon/";

    protected static readonly Vector3 ClosedScale = new(0.0001f);
    protected const float CloseSpeed = 0.2f;

    protected IDispatcher m_Dispatcher;
    Image? m_IconImage;
    protected Button m_BackGameButton;

    /// <summary>The point towards which the game's screen shrinks.</summary>
    protected Vector3 m_Pivot = new(0.9f, 0.4f, 0);

    [NonSerialized]
    protected Box m_TargetTransform;

    public void Initialize(IDispatcher dispatcher, Box target, string? icon)
    {
        m_Dispatcher = dispatcher;
        m_TargetTransform = target;
        dispatcher.Bind(this);
        if (!string.IsNullOrEmpty(icon))
            SetIconImage(icon);
        m_BackGameButton.Clicked += () => PlayDisplayAnim(false);
        m_BackGameButton.Object.ActiveSelf = false;
        target.Object.ActiveSelf = true;
        // Scaling works around the pivot, so the screen shrinks towards the point at 0.9 of its
        // width and 0.4 of its height.
        SetPivot(m_Pivot);
    }

    protected void SetPivot(Vector3 pivot) => m_TargetTransform.Pivot = new Vector2(pivot.X, pivot.Y);

    public virtual void SetIconImage(string icon)
    {
        // Checked here and again on arrival: the image may be missing from the start or go while
        // the sprite loads.
        if (m_IconImage.Exists())
            ResourceManager
                .I.LoadSingle<Sprite>(IconImageAssetPath + icon)
                .ObserveSuccess(sprite =>
                {
                    if (m_IconImage.Exists())
                        m_IconImage.Sprite = sprite;
                });
    }

    public abstract void PlayDisplayAnim(bool isClose);

    protected void Fold(bool isClose)
    {
        // Opening goes slightly beyond full size and settles back, as OutBack does; closing is not
        // given that swing.
        if (isClose)
            m_TargetTransform.ScaleTo(ClosedScale, CloseSpeed);
        else
            m_TargetTransform.ScaleTo(Vector3.One, CloseSpeed).Ease(Easing.OutBack);
        m_BackGameButton.Object.ActiveSelf = isClose;
        // What is folded covers nothing.
        foreach (var cover in m_TargetTransform.Object.GetAllInChildren<StageCover>(inactiveToo: true))
            cover.Enabled = !isClose;
    }

    /// <summary>The button of this template below `parent`, for the screen `target`; nothing when one of them has gone meanwhile.</summary>
    protected static IFuture<T> Create<T>(
        string path,
        Transform parent,
        Box target,
        IDispatcher dispatcher,
        string? icon
    )
        where T : UILiveBackButtonBase =>
        ResourcesUtility
            .LoadAsync<T>(path)
            .ObserveSuccess(template =>
            {
                if (!parent.Exists() || !target.Exists())
                    return;
                // Initialize binds the copy first; sent earlier, AdjustPosition would not reach
                // it, and the vote's button would not be told to move.
                template.Copy(parent).Initialize(dispatcher, target, icon);
                dispatcher.Dispatch(UILiveBackButton.ReceiveEvent.AdjustPosition);
            });
}
