/*
 * Provides a base for scenes that show just a sign over their picture, and the screen that draws
 * it. A derived scene overrides properties such as SignText, GoBack and Deed; on creation they are
 * read once and packed into a UISceneSignParam, which is pushed with UISceneSign onto the stacker
 * of OutGameUIManager. The screen shows or hides its buttons by that param, and its click handlers
 * call the actions in it. The scene creates the UI manager and also destroys it.
 */
using System.Collections;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

/// A scene that is only looked at yet. Over its picture stand its name, who plays, and the ways to the profile, to linked accounts and back to the title.
public abstract class SceneWithSign<TParam> : AppGameScene<TParam>
    where TParam : class
{
    protected abstract string SignText { get; }

    /// Screens to open again, which the scene before this one left.
    protected virtual object? ReOpened => null;

    /// To the scene from which the player came for a look.
    protected virtual Action? GoBack => null;

    /// The one thing to do here, if there is any.
    protected virtual (string Text, Action Run)? Deed => null;
    protected virtual bool HasUser => true;

    /// What covers the screen on the way here.
    protected virtual string Gate => TransitionManager.Transition_Name_PellGatePink;

    /// Those that show on it.
    protected virtual TipTransitionCategory Tips => TipTransitionCategory.Home;

    public override FadeConfig GetFadeConfig() => FadeConfig.NONE;

    /// <summary>
    /// Gate serves twice, as the end of the bundle path and as the template's name in it, so an
    /// override has to name a cover for which both are the same.
    /// </summary>
    public override SceneTransitionConfig? GetSceneTransitionConfig() =>
        new()
        {
            AssetPath = TransitionManager.Trainsition_Path + Gate,
            AssetName = Gate,
            Parent = UIManager.I.Transform,
            TipTransitionCategory = Tips,
        };

    readonly EventDispatcher<EventHandlerAttribute> m_Dispatcher = new();

    /// <summary>
    /// The manager has to be created before the push, which goes through its static instance.
    /// Creation then waits until the sign has been pushed.
    /// </summary>
    protected override IEnumerator OnCreateSceneImpl()
    {
        OutGameUIManager.Create(this, m_Dispatcher);
        yield return OutGameUIManager
            .I.UIStacker.Push<UISceneSign>(
                UISceneSign.AssetPath,
                new UISceneSignParam
                {
                    Text = SignText,
                    OnBack = GoBack,
                    Deed = Deed,
                    HasUser = HasUser,
                }
            )
            .WaitForCompletion();
    }

    protected override void OnCompleteCreateSceneImpl()
    {
        // Goes through the dispatcher that OutGameUIManager.Create received, which is how the
        // event reaches the menu. Null means there is nothing to open again.
        if (ReOpened is { } screens)
            m_Dispatcher.Dispatch(MenuController.ReceiveEvent.ShowReOpenUI, screens);
    }

    protected override void OnCompleteDestroySceneImpl()
    {
        if (OutGameUIManager.IsValid())
            OutGameUIManager.I.DestroyOutGameUIManager();
    }

    protected override bool Escape()
    {
        // The top screen handles escape before the scene does; the base gets it only when the
        // manager is gone or its stack is empty.
        if (!OutGameUIManager.IsValid() || OutGameUIManager.I.UIStacker.Peek() is not { } screen)
            return base.Escape();
        screen.OnEscape(() => { });
        return true;
    }
}

public class UISceneSignParam : UIStacker.DefaultParam
{
    public required string Text;
    public Action? OnBack;
    public (string Text, Action Run)? Deed;
    public bool HasUser = true;
}

public class UISceneSign : AppStackableUI<UISceneSignParam>
{
    public const string AssetPath = "UI/UISceneSign";

    Text m_Text;
    SceneObject m_BackRoot;
    SceneObject m_DeedRoot;
    Text m_DeedText;
    SceneObject[] m_UserRoots = [];

    [NonSerialized]
    UISceneSignParam m_Param;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UISceneSignParam? param)
    {
        // The param is mandatory although its type allows null: the next line reads it and would
        // throw.
        m_Param = param!;
        m_Text.Value = m_Param.Text;
        // Hiding the roots is what keeps OnClickBack and OnClickDeed from running without an
        // action, since both use theirs without a null check.
        m_BackRoot.ActiveSelf = m_Param.OnBack != null;
        m_DeedRoot.ActiveSelf = m_Param.Deed != null;
        m_DeedText.Value = m_Param.Deed?.Text ?? "";
        foreach (var root in m_UserRoots)
            root.ActiveSelf = m_Param.HasUser;
        yield break;
    }

    /// <summary>
    /// Does what the visible buttons offer: back to the scene the player came from if there is one,
    /// otherwise to the title. The onComplete callback isn't called.
    /// </summary>
    public override void OnEscape(Action? onComplete)
    {
        if (m_Param.OnBack != null)
            OnClickBack();
        else
            OnClickTitle();
    }

    public void OnClickBack() => m_Param.OnBack!();

    public void OnClickDeed() => m_Param.Deed!.Value.Run();

    public void OnClickProfile() =>
        ProfileController.Setup(
            new ProfileController.Param { UserId = UserManager.I.UserData.Id, Stacker = OutGameUIManager.I.UIStacker }
        );

    public void OnClickAccount() =>
        Stacker.Push<UIAccountSettingDialog>(
            UIAccountSettingDialog.AssetPath,
            new UIAccountSettingParam { OnBack = () => Stacker.Pop() }
        );

    public void OnClickTitle() => UrlUtil.DoAction("title:");
}
