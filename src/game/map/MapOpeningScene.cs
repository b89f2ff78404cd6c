using Brevant;
using Brevant.Net;
using Quorix.FutureEx;

/// A new user's beginning: a film tells what the town is, フミ of the post office asks for his name, and he is in.
public class MapOpeningScene : AppGameScene
{
    const string StoryPath = "Tutorial/Scripts/Opening";

    EventManager m_EventManager;

    protected override void OnCompleteCreateSceneImpl()
    {
        m_EventManager = EventManager.CreateInstance(null);
        m_EventManager
            .Load(StoryPath, isOperationUICamera: true)
            .ObserveSuccess(story => m_EventManager.Run(story).ObserveComplete(End))
            .ObserveFail(_ => End());
    }

    protected override bool Escape()
    {
        if (!m_EventManager.Exists() || !m_EventManager.CheckEscapeKey())
            return base.Escape();
        m_EventManager.OnEscape();
        return true;
    }

    /// Whoever has skipped the question is asked once more.
    void End()
    {
        m_EventManager.Object.Destroy();
        if (NetworkManager.I.IsAuthenticated)
            GoToTown();
        else
            AskForName();
    }

    void AskForName()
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
                GoToTown();
            });
    }

    void GoToTown() => Change<MapScene>(new MapSceneParam());
}
