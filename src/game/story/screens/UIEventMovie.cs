/*
 * Plays a film over the full screen and lets the player go on after a number of loops and with the
 * caller's consent. OnOpen requests playback, whose callback runs Watch. Watch counts the loops in
 * the save data, then asks CanEnd until the start button appears, and pressing that calls
 * OnComplete.
 */
using System.Collections;
using Brevant.Net;
using Quorix.UGUIExtension;

namespace Brevant;

public class UIEventMovieParam : UIStacker.DefaultParam
{
    public required Movie Movie { get; init; }
    public int LoopCount { get; init; }

    /// <summary>Calls back with whether the player may go on.</summary>
    public required Action<Action<bool>> CanEnd { get; init; }
    public Action? OnComplete { get; init; }
}

/// <summary>A full-screen film. Its button appears when the player may go on.</summary>
public class UIEventMovie : AppStackableUI<UIEventMovieParam>
{
    public const string AssetPath = "UI/UIEventMovie";
    const float CheckTime = 1;

    /// <summary>The film's width and height.</summary>
    static readonly Vector2 Shape = new(9, 16);

    SceneObject m_SplashImageRoot;
    Box m_Window;
    WebVideoPlayer m_WebVideoPlayer;
    Button m_StartButton;

    protected override IEnumerator OnOpen(UIEventMovieParam? param)
    {
        m_StartButton.Object.ActiveSelf = false;
        // A screen of 1080 by 2400 gives the factors 120 and 150; the larger one makes the window
        // 1350 by 2400, so nothing stays uncovered.
        var screen = ((Box)Transform).Size / Shape;
        // The film fills the screen; what sticks out is cropped.
        m_Window.Size = Shape * Math.Max(screen.X, screen.Y);
        m_WebVideoPlayer.Setup(null);
        // Declared on its own because the lambda captures the variable that the same call assigns.
        VideoPlayerContext? film = null;
        film = m_WebVideoPlayer.RequestPlay(m_Param.Movie, () => Run(Watch(film!)));
        yield break;
    }

    IEnumerator Watch(VideoPlayerContext film)
    {
        m_SplashImageRoot.ActiveSelf = false;
        var progress = SaveData.I.Tutorial;
        // Progress is saved after each loop, so a reopened film waits only for the rest: 3 wanted
        // and 1 saved leave 2.
        while (progress.MovieNowLoopCount < m_Param.LoopCount)
        {
            yield return WaitFor.Seconds(film.GetLength());
            progress.SetMovieNowLoopCount(progress.MovieNowLoopCount + 1);
            SaveData.I.Save();
        }
        while (!m_StartButton.Object.ActiveSelf)
        {
            yield return WaitFor.Seconds(CheckTime);
            m_Param.CanEnd(canEnd => m_StartButton.Object.ActiveSelf = canEnd);
        }
    }

    void OnClickStart()
    {
        m_StartButton.Interactable = false;
        m_Param.OnComplete?.Invoke();
    }

    protected override void OnBackKey()
    {
        if (!m_StartButton.Object.ActiveSelf)
            return;
        m_StartButton.Click();
    }
}
