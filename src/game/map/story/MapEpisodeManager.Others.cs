using System.Collections;
using Brevant;
using Brevant.Net;
using Quorix;
using Quorix.FutureEx;
using Quorix.SimpleEvent;

// Stories that play while the current one waits: endings that the player has missed, and older parts.
public partial class MapEpisodeManager
{
    const string EndingFormat = ScriptFormat + "_ed",
        AlbumFormat = "Tutorial/Scripts/EpisodeAlbum/{0:D8}",
        OtherFormat = "Tutorial/Scripts/Other/{0:D8}";

    /// <summary>Runs the script of an older story, of an ending, or of somebody in the town.</summary>
    EventManager? m_EpisodeEventManager;

    /// <summary>True if the player left during the last talk of a part, which the server ends as soon as that talk begins. He hears it at his next visit, unless he has already done what it sends him to do.</summary>
    bool HasMissedEnding
    {
        get
        {
            var saved = SaveData.I.Map;
            if (MainEpisode is not { } now || saved is { StoryProgress: EndingSeen } or { StoryNum: 0 })
                return false;
            var order = (saved.StoryNum, saved.StoryOrder).CompareTo((now.EpisodeNum, now.Order));
            // A player who begins a part anew doesn't see its end first.
            return IsCleared ? order == 0 : now is { IsNewStatus: true, FollowsErrand: false } && order < 0;
        }
    }

    IEnumerator PlayEnding(UISceneTransition? transition)
    {
        var saved = SaveData.I.Map;
        var script = string.Format(EndingFormat, saved.StoryNum, saved.StoryOrder);
        ShowScreens(false);
        var ending = PlayEpisodeAsset(script, false);
        // The gate stays closed until the script covers the screen for its first scene.
        yield return WaitFor.Until(() => Fade.IsOut() || ending.Completed);
        transition?.SetLayer((int)Layer.Hide);
        TransitionManager.I.SetBlockUI(false);
        yield return ending.WaitForCompletion();
        TransitionManager.I.SetBlockUI(true);
    }

    /// <summary>Plays an older story or an ending, while the current one waits. Succeeds at its end, also when there is no such script.</summary>
    IFuture<bool> PlayEpisodeAsset(string assetName, bool isShowCtrl)
    {
        var played = new Future<bool>();
        m_EventManager?.Pause();
        if (isShowCtrl)
            ShowScreens(false);
        m_EpisodeEventManager = new SceneObject("EpisodeEventManager", Object).Add<EventManager>();
        PlayAlone(
            m_EpisodeEventManager,
            assetName,
            // Of an ending that he hasn't seen, a skip ends only the scene that plays.
            isAlbum: isShowCtrl,
            onEnd: () =>
            {
                m_EpisodeEventManager = null;
                if (isShowCtrl)
                    ShowScreens(true);
                played.Success(true);
            }
        );
        return played;
    }

    /// <summary>`onEnd` is called even if the script can't be read, or when `canRun` says no once it has been.</summary>
    void PlayAlone(
        EventManager manager,
        string assetName,
        bool isAlbum,
        Action? onRun = null,
        Action? onEnd = null,
        Func<bool>? canRun = null
    )
    {
        manager.Init(m_Dispatcher, null);
        manager
            .Load(assetName, isAlbum: isAlbum)
            .Observe(
                (script, error) =>
                {
                    if (script is null)
                        AppLog.Event.Warning("{0}", error?.Message);
                    if (script is null || canRun?.Invoke() == false)
                    {
                        End();
                        return;
                    }
                    manager.Run(script).ObserveComplete(End);
                    onRun?.Invoke();
                }
            );

        void End()
        {
            if (manager.Exists())
                manager.Object.Destroy();
            m_EventManager?.Resume();
            onEnd?.Invoke();
        }
    }

    [EventHandler(UIMapEpisodeDetail.Event.PlayEpisode)]
    void PlayEpisode(MainEpisode episode) => PlayEpisodeAsset(string.Format(AlbumFormat, episode.EpisodeNum), true);

    [EventHandler(UIMapEpisodeDetail.Event.PlayOtherEpisode)]
    void PlayOtherEpisode(OtherEpisode episode) =>
        PlayEpisodeAsset(string.Format(OtherFormat, episode.EpisodeNum), true);
}
