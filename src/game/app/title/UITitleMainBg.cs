/*
 * Shows the title's still picture or its film when an event asks for it. OnOpen binds the screen
 * to the dispatcher in its parameter and OnClose unbinds it; between the two, a PlayMovie or
 * ShowImage event starts the Show coroutine, which activates the scene object that belongs to it.
 */
using System.Collections;
using Quorix.SimpleEvent;
using Quorix.UGUIExtension;

namespace Brevant;

public class UITitleMainBgParam : UIStacker.DefaultParam, IHasBuildInAtlasFlag
{
    public required IDispatcher Dispatcher;
    public bool BuildInOnly => true;
}

/// <summary>The title's background: a picture or a film.</summary>
public class UITitleMainBg : AppStackableUI<UITitleMainBgParam>
{
    public enum RecieveEvent
    {
        PlayMovie = 0,
        ShowImage = 1,
    }

    public const string AssetPath = "UI/UITitleMainBg";

    /// <summary>Seconds, so that it doesn't show before the splash.</summary>
    const float Delay = 0.5f;

    SceneObject m_Image;
    SceneObject m_Movie;
    IDispatcher m_Dispatcher;

    protected override IEnumerator OnOpen(UITitleMainBgParam? param)
    {
        m_Dispatcher = param!.Dispatcher;
        m_Dispatcher.Bind(this);
        yield break;
    }

    protected override IEnumerator OnClose()
    {
        m_Dispatcher.Unbind(this);
        yield break;
    }

    /// <summary>
    /// Left empty, so the back key has no effect on the background.
    /// </summary>
    protected override void OnBackKey() { }

    [EventHandler(RecieveEvent.PlayMovie)]
    public void PlayMovie(bool isShowSplash) => Run(Show(m_Movie, isShowSplash));

    [EventHandler(RecieveEvent.ShowImage)]
    public void ShowImage(bool isShowSplash) => Run(Show(m_Image, isShowSplash));

    static IEnumerator Show(SceneObject picture, bool isShowSplash)
    {
        // With the splash the object turns active 0.5 seconds after the event; without it nothing
        // is waited for.
        if (isShowSplash)
            yield return WaitFor.Seconds(Delay);
        picture.ActiveSelf = true;
    }
}
