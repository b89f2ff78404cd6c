/*
 * Builds the notices of the title and wires their buttons. A subclass's static Create names the
 * template; the shared Create loads it, copies it under the parent and calls Initialize, which
 * connects the three buttons to the callbacks in the parameter. A UITransitionBase on the view
 * shows it when it is enabled, hides it for the menu and shows it again in ComeBack.
 */
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public abstract class UITitleMainSubViewParam
{
    public required Action OnPushMenu;
    public required Action OnPushTwitter;
    public required Action OnPushWebsite;
    public Action? OnEscape;
}

public class UITitleMainBeforeStartingServiceParam : UITitleMainSubViewParam
{
    /// <summary>What the server has to say meanwhile.</summary>
    public ImportantNews? importantNews;
}

public class UITitleMainStopUserRegisterParam : UITitleMainSubViewParam;

/// <summary>Says why the game can't start, in place of the title's buttons.</summary>
public abstract class UITitleMainSubView : Component
{
    Button m_buttonMenu;
    Button m_buttonTwitter;
    Button m_buttonWebsite;

    protected static T Create<T>(string path, UITitleMainSubViewParam param, Transform parent)
        where T : UITitleMainSubView
    {
        var view = BuiltIn.Load<T>(path)!.Copy(parent);
        view.Initialize(param);
        return view;
    }

    protected virtual void Initialize(UITitleMainSubViewParam param)
    {
        // The menu's callback is handed to Hide instead of being run by the click itself, as the
        // notice has to make room for the menu. The other two buttons leave the notice where it
        // is.
        m_buttonMenu.Clicked += () => Object.Get<UITransitionBase>()!.Hide(param.OnPushMenu);
        m_buttonTwitter.Clicked += param.OnPushTwitter;
        m_buttonWebsite.Clicked += param.OnPushWebsite;
    }

    protected override void OnEnabled() => Object.Get<UITransitionBase>()!.Show(null);

    /// <summary>Shows the notice again after its menu has closed.</summary>
    internal void ComeBack()
    {
        // Has no effect when the view has no transition or the transition says it can't show now.
        if (Object.Get<UITransitionBase>() is { CanShow: true } transition)
            transition.Show(null);
    }
}

/// <summary>Says that the service hasn't begun, and shows news.</summary>
public class UITitleMainBeforeStartingService : UITitleMainSubView
{
    UINewsContentController m_controller;

    public static UITitleMainBeforeStartingService Create(
        UITitleMainBeforeStartingServiceParam param,
        Transform parent
    ) => Create<UITitleMainBeforeStartingService>("UI/UITitleMainBeforeStartingService", param, parent);

    protected override void Initialize(UITitleMainSubViewParam param)
    {
        base.Initialize(param);
        m_controller.Init();
        // The cast holds because this class's Create takes just the matching parameter type.
        // Without news the controller is initialised but gets no content.
        if (((UITitleMainBeforeStartingServiceParam)param).importantNews is { } news)
            m_controller.SetContent(news.Contents, news.Version);
    }
}

/// <summary>Says that no new users are accepted.</summary>
public class UITitleMainStopUserRegister : UITitleMainSubView
{
    public static UITitleMainStopUserRegister Create(UITitleMainStopUserRegisterParam param, Transform parent) =>
        Create<UITitleMainStopUserRegister>("UI/UITitleMainStopUserRegister", param, parent);
}
