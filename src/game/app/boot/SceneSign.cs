using System.Collections;
using Quorix.FutureEx;
using Quorix.UGUIExtension;

namespace Brevant;

/// A scene that has only a sign yet: its name, who plays, and the ways to the profile, to linked accounts and back to the title.
public abstract class SceneWithSign<TParam> : AppGameScene<TParam> where TParam : class
{
    protected abstract string SignText { get; }

    protected override IEnumerator OnCreateSceneImpl()
    {
        yield return UIManager.I.UIGameStacker.Push<UISceneSign>(UISceneSign.AssetPath, new UISceneSignParam { Text = SignText }).WaitForCompletion();
    }

    protected override IEnumerator OnDestroySceneImpl()
    {
        yield return UIManager.I.UIGameStacker.Pop().WaitForCompletion();
    }
}

public class UISceneSignParam : UIStacker.DefaultParam
{
    public required string Text;
}

public class UISceneSign : AppStackableUI<UISceneSignParam>
{
    public const string AssetPath = "UI/UISceneSign";

    Text m_Text;
    Text m_UserName;

    public override UITransitionBase? GetTransition() => Object.Get<UITransitionBase>();

    protected override IEnumerator OnOpen(UISceneSignParam? param)
    {
        m_Text.Value = param!.Text;
        m_UserName.Value = UserManager.I.UserName;
        yield break;
    }

    public override void OnEscape(Action? onComplete) => OnClickTitle();
    // There are no rankings yet.
    public void OnClickProfile() => ProfileController.Setup(new ProfileController.Param { UserId = UserManager.I.UserData.Id, Stacker = Stacker, IsDisableRanking = true });
    public void OnClickAccount() => Stacker.Push<UIAccountSettingDialog>(UIAccountSettingDialog.AssetPath, new UIAccountSettingParam { OnBack = () => Stacker.Pop() });
    public void OnClickTitle() => UrlUtil.DoAction("title:");
}
