/*
 * Adds to the shared back button what a vote needs: it tells the vote to stop or resume as the
 * button folds, and slides the button between two heights.
 */
using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The button that minimises a vote. It makes room for that of a game.</summary>
public class UILiveVoteBackButton : UILiveBackButtonBase
{
    public const string AssetPath = "UI/Common/UILiveVoteBackButtonUI";
    const float DefaultPosition = -120,
        InServicePosition = 25,
        MoveSeconds = 0.5f;

    Box m_BackMenuButton;
    Vector3 m_PivotInService = new(0.9f, 0.5f, 0);

    public enum ReceiveEvent
    {
        SetActive = 0,
        Resume = 1,
        Stop = 2,
        ChangePosition = 3,
    }

    public static IFuture<UILiveVoteBackButton> Create(Transform parent, Box inGameRoot, IDispatcher dispatcher) =>
        Create<UILiveVoteBackButton>(AssetPath, parent, inGameRoot, dispatcher, null);

    /// <summary>
    /// Folds first, then sends Stop when closing and Resume when opening, so the vote follows the
    /// button.
    /// </summary>
    [EventHandler(ReceiveEvent.SetActive)]
    public override void PlayDisplayAnim(bool isClose)
    {
        Fold(isClose);
        m_Dispatcher.Dispatch(isClose ? ReceiveEvent.Stop : ReceiveEvent.Resume);
    }

    [EventHandler(ReceiveEvent.ChangePosition)]
    public void ChangePosition(bool isInService)
    {
        // The pivot changes at once, while the move takes half a second. The height goes from -120
        // to 25 in service and back again, and X is kept.
        SetPivot(isInService ? m_PivotInService : m_Pivot);
        m_BackMenuButton.AnchorTo(
            new Vector2(m_BackMenuButton.Anchored.X, isInService ? InServicePosition : DefaultPosition),
            MoveSeconds
        );
    }
}
