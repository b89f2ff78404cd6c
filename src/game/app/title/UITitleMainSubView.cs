using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleMainSubViewParam
{
    public required Action OnPushMenu;
    public required Action OnPushTwitter;
    public required Action OnPushWebsite;
    /// What the server has to say before the service starts.
    public ImportantNews? importantNews;
}

/// Why the game can't start, in the place of the title's buttons: the service hasn't begun, or takes no new users.
public class UITitleMainSubView : Component
{
    public const string BeforeStartingServicePath = "UI/UITitleMainBeforeStartingService";
    public const string StopUserRegisterPath = "UI/UITitleMainStopUserRegister";

    Button m_buttonMenu;
    Button m_buttonTwitter;
    Button m_buttonWebsite;
    UINewsContentController? m_controller;

    public string Path { get; private set; }

    public static UITitleMainSubView Create(string path, Transform parent, UITitleMainSubViewParam param)
    {
        var view = BuiltIn.Load<UITitleMainSubView>(path)!.Copy(parent);
        view.Path = path;
        view.Initialize(param);
        return view;
    }

    void Initialize(UITitleMainSubViewParam param)
    {
        m_buttonMenu.Clicked += () => Object.Get<UITransitionBase>()!.Hide(param.OnPushMenu);
        m_buttonTwitter.Clicked += param.OnPushTwitter;
        m_buttonWebsite.Clicked += param.OnPushWebsite;
        if (m_controller == null || param.importantNews is not { } news) return;
        m_controller.Init();
        m_controller.SetContent(news.Contents, news.Version);
    }

    protected override void OnEnabled() => Object.Get<UITransitionBase>()!.Show(null);
}
