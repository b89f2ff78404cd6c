using Brevant;
using Brevant.Net;
using Quorix.FutureEx;

/// A new user's beginning: he says his name, and is in.
public class MapOpeningScene : AppGameScene
{
    protected override void OnCompleteCreateSceneImpl()
    {
        UserStepToRegister.Request(UserStepToRegisterType.BeforeInputName);
        UIManager.I.UIGameStacker.Push<UIRegisterName>(
            UIRegisterName.AssetPath,
            new UIRegisterNameParam
            {
                canHideAnimation = false,
                OnSubmit = name => UserRegistration.Register(name, Login),
            }
        );
    }

    void Login()
    {
        UIManager.I.UIGameStacker.Pop();
        UserManager
            .I.Login()
            .ObserveSuccess(_ =>
            {
                TitleStateUserTop.ReportUser(UserManager.I.UserData.Id);
                Change<MapScene>(new MapSceneParam());
            });
    }
}
