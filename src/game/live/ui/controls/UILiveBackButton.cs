using Quorix;
using Quorix.SimpleEvent;

namespace Brevant.Live;

/// <summary>The button that minimises a game. If a vote has such a button too, this one moves beside it.</summary>
public class UILiveBackButton : UILiveBackButtonBase
{
    public const string AssetPath = "UI/Common/UILiveBackButtonUI";

    /// <summary>`Resume` and `Stop` tell the game that its screen is restored or minimised.</summary>
    public enum ReceiveEvent
    {
        SetActive = 0,
        Resume = 1,
        Stop = 2,
        AdjustPosition = 3,
    }

    public static IFuture<UILiveBackButton> Create(
        Transform parent,
        Box inGameRoot,
        IDispatcher dispatcher,
        string iconName
    ) => Create<UILiveBackButton>(AssetPath, parent, inGameRoot, dispatcher, iconName);

    [EventHandler(ReceiveEvent.SetActive)]
    public override void PlayDisplayAnim(bool isClose)
    {
        if (isClose && !m_TargetTransform.Object.ActiveSelf)
            return;
        Fold(isClose);
        m_Dispatcher.Dispatch(isClose ? ReceiveEvent.Stop : ReceiveEvent.Resume);
    }

    [EventHandler(ReceiveEvent.AdjustPosition)]
    public void AdjustPosition() => m_Dispatcher.Dispatch(UILiveVoteBackButton.ReceiveEvent.ChangePosition, true);

    protected override void OnDestroyed() =>
        m_Dispatcher?.Dispatch(UILiveVoteBackButton.ReceiveEvent.ChangePosition, false);
}

/// <summary>A game's screen that has a button back to the show.</summary>
public interface IUILiveBackButton
{
    Transform GameUIRoot { get; }
    Button CloseButton { get; }
    string LogoIcon { get; }
}
