using System.Collections;
using Quorix;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant.Live.Service;

/// <summary>The parameters that every screen of a live game gets.</summary>
public static class LiveGameStackableUI
{
    public class DefaultParam : UIStacker.DefaultParam
    {
        public required IDispatcher Dispatcher;
        public bool IsEnterable;

        /// <summary>A round for practice.</summary>
        public bool IsTutorial;
    }
}

/// <summary>
/// The base of the screens of games inside a live: it hears the live's events, and brings the rules, the way back to the show and the wait for who comes late.
/// Which of these it has follows from `IUILiveDescription` and `IUILiveBackButton`.
/// </summary>
public abstract class LiveGameStackableUI<T> : AppStackableUI<T>
    where T : LiveGameStackableUI.DefaultParam
{
    /// <summary>The final effect continues after its screen has closed.</summary>
    static readonly string[] StayingEffects = [CommonEffect.End];

    public IDispatcher? Dispatcher { get; private set; }

    public override bool GetMultiTouchBlockSetting() => false;

    /// <summary>The way out of a game is its own button.</summary>
    protected override void OnBackKey() { }

    protected sealed override IEnumerator OnOpen(T? param)
    {
        Dispatcher = param?.Dispatcher;
        Dispatcher?.Bind(this);
        OnLoad();
        yield return SetupCommonUI();
        yield return OnOpenImpl(param);
    }

    /// <summary>Called before anything of the screen is drawn.</summary>
    protected virtual void OnLoad() { }

    /// <summary>Opens the game itself.</summary>
    protected virtual IEnumerator OnOpenImpl(T? param)
    {
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        Dispatcher?.Dispatch(UILivePractice.ReceivedEvent.Hide);
        Leave();
        yield return base.OnClose();
    }

    protected override void OnDestroyed() => Leave();

    void Leave()
    {
        UIEffectPlayer.CommomEffectAllHide(StayingEffects);
        Dispatcher?.Unbind(this);
        Dispatcher = null;
    }

    /// <summary>A game opens without what can't be loaded.</summary>
    IEnumerator SetupCommonUI()
    {
        if (Dispatcher is null)
            yield break;
        List<IFuture> loading = [];
        if (this is IUILiveDescription description)
            loading.Add(UILiveDescription.Create(Dispatcher, description));
        if (this is IUILiveBackButton back)
        {
            loading.Add(UILiveBackButton.Create(Transform, (Box)back.GameUIRoot, Dispatcher, back.LogoIcon));
            if (back.CloseButton.Exists())
                back.CloseButton.Clicked += () => Dispatcher?.Dispatch(UILiveBackButton.ReceiveEvent.SetActive, true);
        }
        loading.Add(UILiveWait.Create(Transform, Dispatcher));
        foreach (var one in loading)
            yield return WaitFor.Until(() => one.Completed);
    }
}
